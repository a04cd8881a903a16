import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'
import type { AppAnalyticsRule } from './appAnalyticsRule'

/** Current version of the notice that tells the viewer what the app measures. */
export const APP_ANALYTICS_POLICY_VERSION = '2026-10-31-v1'
/** Earlier versions. A viewer who accepted one of these is asked again. */
export const PREVIOUS_APP_ANALYTICS_POLICY_VERSIONS: readonly string[] = ['2026-10-27-v1', '2026-10-21-v2']

interface AppAnalyticsChoice {
  version: string
  analytics: boolean
  noticeSeen: boolean
  /**
   * "explicit" if the viewer chose to allow or refuse measuring. "notice" if the viewer only pressed "OK" on
   * the notice, which isn't enough where consent is required.
   */
  rule: AppAnalyticsRule
}

/**
 * The viewer's answer to whether the app may measure its use. "unread" means that the stored answer has not
 * been loaded yet, or could not be loaded.
 */
type AppAnalyticsAnswer = 'unread' | 'none' | 'allowed' | 'refused'

export interface AppAnalyticsState {
  answer: AppAnalyticsAnswer
  /** True when the app may measure its use on this device. */
  analytics: boolean
  /** What to show the viewer: a notice, a question (`choice`) or nothing. */
  prompt: 'notice' | 'choice' | null
}

const isKnown = (version: string) =>
  version === APP_ANALYTICS_POLICY_VERSION || PREVIOUS_APP_ANALYTICS_POLICY_VERSIONS.includes(version)

/**
 * Returns the stored choice, or null when it is invalid or accepts an unknown version of the notice. A
 * refusal is valid for every version.
 */
export function parseAppAnalyticsChoice(stored: string | null | undefined): AppAnalyticsChoice | null {
  const record = recordOf(parsedJson(stored ?? ''))
  if (typeof record?.analytics !== 'boolean') return null
  const { analytics, noticeSeen, rule } = record
  const version = typeof record.version === 'string' ? record.version : ''
  if (analytics && !isKnown(version)) return null
  return {
    version,
    analytics,
    noticeSeen: noticeSeen === true,
    rule: rule === 'explicit' ? 'explicit' : 'notice',
  }
}

/**
 * Returns whether the app may measure its use, and what to show the viewer. With the rule "notice", the app
 * measures as soon as it shows the notice; with "explicit", only after the viewer has agreed. A viewer who
 * accepted an earlier version of the notice gets the prompt again.
 */
export function appAnalyticsState(
  rule: AppAnalyticsRule,
  choice: AppAnalyticsChoice | null,
): AppAnalyticsState {
  if (choice?.analytics === false) return { answer: 'refused', analytics: false, prompt: null }
  const fitsRule = choice?.rule === 'explicit' || rule === 'notice'
  if (choice?.version === APP_ANALYTICS_POLICY_VERSION && fitsRule) {
    return { answer: 'allowed', analytics: true, prompt: null }
  }
  return rule === 'explicit'
    ? { answer: 'none', analytics: false, prompt: 'choice' }
    : { answer: 'none', analytics: true, prompt: 'notice' }
}
