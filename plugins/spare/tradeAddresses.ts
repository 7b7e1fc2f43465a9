/*
 * Joins the parts server's base and the picture paths as plain text, so the base must end with a
 * slash.
 */
import { settings } from '@shared/settings'

const serverBaseUrl = settings.partsServerBase

export const urlConfig = {
  serverBaseUrl,
  imgServerUrl: `${serverBaseUrl}Resource/mpResource/`,
  defaultImgUrl: `${serverBaseUrl}Resource/Resource/mpResource/nopic.png`,
}

export const devUrlConfig = urlConfig
