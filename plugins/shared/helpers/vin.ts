/**
 * Holds the length of a VIN, in characters, as one shared constant.
 */
export const VIN_LENGTH = 17
