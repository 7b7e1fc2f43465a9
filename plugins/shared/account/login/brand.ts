import { stored } from '../../session/stored'

const PICTURES = import.meta.glob<string>('./brands/*.svg', { eager: true, query: '?no-inline', import: 'default' })

/** The pictures of the firm that the launch named; either may be missing. */
export function brandPictures() {
  const code = stored.gv_c.get()?.split('_gv')[0]
  return { logo: PICTURES[`./brands/ortav_log_yun_${code}.svg`], background: PICTURES[`./brands/bg_${code}.svg`] }
}
