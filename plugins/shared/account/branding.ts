import { profile } from '../profile'
import { stored } from '../session/stored'

/** The firm that a launch named, and its own documents. */
export const branding = () =>
  profile.unbranded ? {} : { code: stored.gv_c.get(), agreement: stored.gv_t.get(), privacyPolicy: stored.gv_p.get() }
