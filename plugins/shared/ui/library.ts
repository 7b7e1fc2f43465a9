// Importing this brings the file of the widely used pieces: see tools/chunks.ts.
export {}
