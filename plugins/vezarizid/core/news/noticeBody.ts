import { decodeHtml, inertBody } from '@shared/helpers/html'
import { settings } from '@shared/settings'

/** The notice's markup, its uploaded pictures loading from the news service at full width. Not clean yet. */
export function noticeBody(detail: string) {
  const body = inertBody(decodeHtml(detail))
  for (const picture of body.querySelectorAll('img[src^="/upload"]')) {
    picture.setAttribute('src', new URL(settings.newsServiceBase, location.href).origin + picture.getAttribute('src'))
    picture.setAttribute('style', 'width:100%')
  }
  return body.innerHTML
}
