/*
 * Lints the project with one flat list of rule sets, in which a later entry wins over an earlier
 * one for the files that both match. The published sets come first, then the project's own rules,
 * then narrower ones for the code under `plugins`. Those narrower ones guard the borders between
 * apps, shared code and sandbox, and refuse globals and methods that browsers in use would lack.
 */
import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import importSort from 'eslint-plugin-simple-import-sort'
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'
import { floors } from './tools/floors.js'
import { freeTags } from './tools/tags.js'

/**
 * An entry of `paths` matches the exact module name, so `vant` is reported while `vant/es/toast`
 * passes.
 */
const WHOLE_KIT = {
  name: 'vant',
  allowTypeImports: true,
  message: 'Name the part: `vant/es/toast`. See tools/chunks.ts.',
}
const forbidImports = (group, message) => ({
  'no-restricted-imports': ['error', { paths: [WHOLE_KIT], patterns: [{ group, message }] }],
})
const TOO_NEW = 'The web views that we support (Chrome 80, iOS 14) lack it.'
/**
 * Matched by property name with no object given, so `list.at(0)` is reported, and so is an `at` on
 * any other object.
 */
const newMethods = [
  'at',
  'findLast',
  'findLastIndex',
  'replaceAll',
  'replaceChildren',
  'toSorted',
  'toReversed',
  'toSpliced',
  'hasOwn',
  'groupBy',
  'withResolvers',
  'randomUUID',
]

/** The type check lets these pass, since a package of the apps brings Node's types along. */
const namesOfNode = Object.keys(globals.node).filter((name) => !(name in globals.browser))

/**
 * Prettier's set has to follow the recommended ones, since it switches off formatting rules that
 * they may turn on. `ignores` beside `files` exempts files from that entry alone, whereas the
 * first entry, which holds nothing else, drops its paths from linting altogether.
 */
export default ts.config(
  { ignores: ['dist', 'tests/scratch', 'test-results', 'components.d.ts'] },
  js.configs.recommended,
  ts.configs.recommended,
  vue.configs['flat/recommended'],
  prettier,
  {
    languageOptions: { globals: { ...globals.browser, ...globals.node } },
    plugins: { importSort },
    rules: {
      // Packages and aliases first, then neighbours, without blank lines.
      'importSort/imports': ['error', { groups: [['^\\u0000', '^', '^\\.']] }],
      eqeqeq: ['error', 'smart'],
      'no-duplicate-imports': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      'vue/multi-word-component-names': 'off',
      'vue/no-undef-components': ['error', { ignorePatterns: freeTags }],
      'vue/require-default-prop': 'off',
      // Forms and bill blocks edit the record that they are given.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      // Properties and events keep the spelling that the screens know them by.
      'vue/attribute-hyphenation': 'off',
      'vue/v-on-event-hyphenation': 'off',
      'vue/prop-name-casing': 'off',
    },
  },
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
    // TypeScript sees undefined names, and a template may assign a variable.
    rules: { 'no-undef': 'off', 'no-unassigned-vars': 'off' },
  },
  {
    files: ['plugins/**'],
    ignores: ['**/*.test.ts', 'plugins/shared/session/storage.ts'],
    rules: {
      ...forbidImports(['**/sandbox/**'], 'The apps know nothing of the sandbox.'),
      'no-restricted-globals': [
        'error',
        { name: 'localStorage', message: 'Go through `stored`.' },
        { name: 'structuredClone', message: `${TOO_NEW} Use \`clone\`.` },
        ...namesOfNode.map((name) => ({ name, message: 'Browsers lack it.' })),
      ],
      'no-restricted-properties': ['error', ...newMethods.map((property) => ({ property, message: TOO_NEW }))],
    },
  },
  {
    files: ['plugins/{vezarizid,master}/**'],
    ignores: ['**/staffory/**'],
    plugins: { ortav: { rules: { floors } } },
    rules: { 'ortav/floors': 'error' },
  },
  {
    files: ['plugins/shared/**'],
    rules: forbidImports(['@shop/*', '@staff/*', '@trade/*', '**/sandbox/**'], 'Shared code knows no app.'),
  },
)
