import vue from '@vitejs/plugin-vue'
import { globSync } from 'tinyglobby'
import pxToRem from 'postcss-pxtorem'
import IconsResolver from 'unplugin-icons/resolver'
import icons from 'unplugin-icons/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { dependencies } from './package.json'
import { sharedChunks } from './tools/chunks'
import { kitIcons, kitModules, kitResolver } from './tools/controlKit'
import { noFlexGap } from './tools/oldPhones'
import { pageHead } from './tools/pageHead'
import { LIBRARY } from './tools/tags.js'

const folder = (path: string) => `${import.meta.dirname}/${path}`

export default defineConfig({
  base: './',
  appType: 'mpa',
  resolve: {
    alias: {
      '@shared': folder('plugins/shared'),
      '@shop': folder('plugins/vezarizid'),
      '@staff': folder('plugins/vezarizid/staffory'),
      '@trade': folder('plugins/master'),
    },
  },
  define: { __VUE_OPTIONS_API__: false },
  plugins: [
    vue(),
    pageHead(),
    icons({
      scale: 1.25,
      defaultClass: 'ot-icon',
      iconCustomizer: (_set, _name, props) => void (props['aria-hidden'] = 'true'),
    }),
    components({
      globs: [LIBRARY],
      resolvers: [kitResolver, IconsResolver()],
      syncMode: 'overwrite',
    }),
  ],
  // Styles are written in the pixels of a 375 wide phone, where 1rem is 50px.
  css: {
    postcss: {
      plugins: [
        kitIcons(),
        noFlexGap(),
        pxToRem({ rootValue: 50, propList: ['*'], minPixelValue: 2, selectorBlackList: [/^html$/] }),
      ],
    },
  },
  optimizeDeps: { noDiscovery: true, include: [...Object.keys(dependencies), ...kitModules] },
  build: {
    target: ['chrome80', 'safari14'],
    rollupOptions: { input: globSync(['test.html', 'plugins/**/*.html']), output: { manualChunks: sharedChunks() } },
    modulePreload: { polyfill: false },
  },
  test: {
    include: ['{plugins,sandbox}/**/*.test.ts', 'tests/*.test.ts'],
    environment: 'happy-dom',
    setupFiles: ['tests/support/unitSetup.ts'],
    // A lazy import is compiled within the test that first needs it, which takes seconds on a busy machine.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    expect: { poll: { timeout: 20_000 } },
    restoreMocks: true,
    unstubGlobals: true,
    server: { deps: { inline: ['vant'] } },
  },
})
