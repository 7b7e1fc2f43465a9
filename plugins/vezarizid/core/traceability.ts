import { shopOption } from '@shared/session/options'
import { appConfig } from './appConfig'

/** Whether the shop takes part in the regional platform that traces parts from their sellers. */
export const isTraceabilityOn = () => shopOption(400082) === '1' && appConfig.platformMould === 'vuzevud'
