import './tools/componentTypes.ts'
import vue from '@vitejs/plugin-vue'
import pxToRem from 'postcss-pxtorem'
import { globSync } from 'tinyglobby'
import IconsResolver from 'unplugin-icons/resolver'
import icons from 'unplugin-icons/vite'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import packageFile from './package.json' with { type: 'json' }
import { chunks } from './tools/chunks.ts'
import { kitIcons, kitModules, kitResolver } from './tools/controlKit.ts'
import { OLDEST_PHONES, oldPhoneLayouts, oldPhoneStyles } from './tools/oldPhones.ts'
import { pageHead } from './tools/pageHead.ts'
import { LIBRARY } from './tools/tags.js'

const folder = (path: string) => `${import.meta.dirname}/${path}`

const pages = globSync(['test.html', 'plugins/**/*.html'], { absolute: true })

export default defineConfig({
  base: './',
  appType: 'mpa',
  resolve: {
    alias: {
      // Without it the login pages would fetch one more file, with which the bundler reads modules of the old kind.
      dayjs: 'dayjs/esm',
      '@shared': folder('plugins/shared'),
      '@shop': folder('plugins/vezarizid'),
      '@staff': folder('plugins/vezarizid/staffory'),
      '@trade': folder('plugins/master'),
    },
  },
  define: { __VUE_OPTIONS_API__: false },
  plugins: [
    oldPhoneLayouts(),
    vue(),
    pageHead(),
    icons({
      scale: 1.25,
      defaultClass: 'ot-icon',
      iconCustomizer: (_set, _name, props) => void (props['aria-hidden'] = 'true'),
    }),
    components({
      // tools/componentTypes.ts knows all of them, where a run of a few pages knows a few.
      dts: false,
      globs: [LIBRARY],
      resolvers: [kitResolver, IconsResolver()],
    }),
  ],
  // Styles are written in the pixels of a 375 wide phone, where 1rem is 50px.
  css: {
    postcss: {
      plugins: [
        kitIcons(),
        oldPhoneStyles(),
        pxToRem({ rootValue: 50, propList: ['*'], minPixelValue: 2, selectorBlackList: [/^html$/] }),
      ],
    },
  },
  optimizeDeps: { noDiscovery: true, include: [...Object.keys(packageFile.dependencies), ...kitModules] },
  build: {
    target: OLDEST_PHONES,
    // The default joins `overflow-x` and `overflow-y` into one, which iOS understands from 16 on.
    cssMinify: 'esbuild',
    rolldownOptions: {
      input: pages,
      output: { codeSplitting: chunks(pages) },
      checks: {
        // The menu icons have Chinese export names. They do no harm, since they stay within one file.
        toleratedTransform: false,
        // The login pages load the dialog only when they ask something. Most screens need it at once.
        ineffectiveDynamicImport: false,
        bundlerTimings: false,
      },
    },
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
