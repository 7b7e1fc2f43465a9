// Importing any widely used piece brings the file that holds them all: see tools/chunks.ts.
export { default } from './frame/OtActionBar.vue'
