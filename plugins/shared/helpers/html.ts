import DOMPurify from 'dompurify'

/** Formatted text from outside, fit for `v-html`: no scripts, handlers, script addresses, forms or style sheets. */
export const cleanHtml = (html: string) =>
  DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
  })

/** A document in which nothing runs and nothing loads. */
export const inertBody = (html: string) => new DOMParser().parseFromString(html, 'text/html').body

/** Turns markup that was stored escaped as text back into markup. The result is not clean yet. */
export const decodeHtml = (escaped: string) => inertBody(escaped).textContent ?? ''
