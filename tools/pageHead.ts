import type { Plugin } from 'vite'

const VIEWPORT = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no, viewport-fit=cover'

/** Gives every app page the same head: the viewport, the theme sheet and the installation's settings. */
export const pageHead = (): Plugin => ({
  name: 'page-head',
  transformIndexHtml(html, { path }) {
    if (!path.startsWith('/plugins/')) return html
    const root = '../'.repeat(path.split('/').length - 2)
    const head = [
      '<meta charset="utf-8" />',
      `<meta name="viewport" content="${VIEWPORT}" />`,
      '<link rel="icon" href="data:," />',
      `<link name="theme" rel="stylesheet" href="${root}theme/default.css" />`,
      // Not deferred: the browser would hold it back for the style sheets, and the app waits for it.
      `<script src="${root}settings.js"></script>`,
    ]
    return html.replace('<head>', ['<head>', ...head].join('\n    '))
  },
})
