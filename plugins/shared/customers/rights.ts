// Function codes.
export const CUSTOMERS = 2025
export const CARS = 2070
