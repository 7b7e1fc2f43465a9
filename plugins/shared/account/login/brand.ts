import { branding } from '../branding'

const PICTURES = import.meta.glob<string>('./brands/*.svg', { eager: true, query: '?no-inline', import: 'default' })

/** The pictures of the firm that the launch named; either may be missing. */
export function brandPictures() {
  const code = branding().code?.split('_gv')[0]
  return { logo: PICTURES[`./brands/ortav_log_yun_${code}.svg`], background: PICTURES[`./brands/bg_${code}.svg`] }
}
