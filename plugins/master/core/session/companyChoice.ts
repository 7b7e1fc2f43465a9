/*
 * Opens the company screen unless it is already on top, so repeated calls don't open it twice.
 */
import { openScreen, samePath } from '@shared/screens'
import { topEntry } from '@shared/screens/stack'
import { organizationScreens } from '../../organization/routes'

export const openCompanies = async () =>
  samePath(topEntry()?.route.path, organizationScreens.myOrganization.path) ||
  openScreen(organizationScreens.myOrganization)
