import vue from '@vitejs/plugin-vue'
import { resolve } from 'node:path'
import icons from 'unplugin-icons/vite'
import { build } from 'vite'
import { OLDEST_PHONES } from './oldPhones'

/** Builds a small page that is no part of the package. Its `index.html` lands in `outDir`. */
export async function buildPage(folder: string, outDir: string) {
  await build({
    configFile: false,
    root: folder,
    base: './',
    logLevel: 'warn',
    plugins: [vue(), icons()],
    resolve: { alias: { '@shared': resolve('plugins/shared'), '@shop': resolve('plugins/vezarizid') } },
    define: { __VUE_OPTIONS_API__: false },
    build: { target: OLDEST_PHONES, outDir: resolve(outDir), emptyOutDir: true },
  })
}
