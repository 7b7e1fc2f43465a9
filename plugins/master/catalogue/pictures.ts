/*
 * Turns a picture's path into the address of its thumbnail or full drawing, and shows the latter
 * fullscreen.
 */
import { appStore } from '@shared/store/appStore'
import { getPic } from '../core/server/catalogPicCommon'

/**
 * Escapes just these three characters: `a b#1` becomes `a%20b%231`.
 */
const picUrlFilter = (address = '') => address.replace(/[&# ]/g, encodeURIComponent)

export const thumbnailAddress = (path: string) => picUrlFilter(getPic('getPartPicForThumbnail', path))
export const drawingAddress = (path: string) => picUrlFilter(getPic('getPartPicForOriginal', path))

export const viewDrawing = (path: string) => appStore.showFullscreenImg({ src: drawingAddress(path) })
