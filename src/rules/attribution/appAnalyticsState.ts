import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'
import type { AppAnalyticsRule } from './appAnalyticsRule'

/** The notice that the app shows now. */
export const APP_ANALYTICS_POLICY_VERSION = '2026-10-31-v1'
/** Earlier notices, whose acceptance is asked for again. */
export const PREVIOUS_APP_ANALYTICS_POLICY_VERSIONS: readonly string[] = ['2026-10-27-v1', '2026-10-21-v2']

interface AppAnalyticsChoice {
  version: string
  analytics: boolean
  noticeSeen: boolean
  /** How it came about: by a choice, or by an "OK" to a notice, which is no choice where one has to be made. */
  rule: AppAnalyticsRule
}

/** What the viewer has said to being measured; unread while the device hasn't told yet, or can't. */
type AppAnalyticsAnswer = 'unread' | 'none' | 'allowed' | 'refused'

export interface AppAnalyticsState {
  answer: AppAnalyticsAnswer
  /** Whether this device may be measured. */
  analytics: boolean
  /** What the viewer is shown: a question, a piece of information, or nothing. */
  prompt: 'notice' | 'choice' | null
}

const isKnown = (version: string) =>
  version === APP_ANALYTICS_POLICY_VERSION || PREVIOUS_APP_ANALYTICS_POLICY_VERSIONS.includes(version)

/** The choice in a stored text, or null when it holds none that still counts. A refusal always does. */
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

export function appAnalyticsState(
  rule: AppAnalyticsRule,
  choice: AppAnalyticsChoice | null,
): AppAnalyticsState {
  if (choice?.analytics === false) return { answer: 'refused', analytics: false, prompt: null }
  const isChosen = choice?.rule === 'explicit' || rule === 'notice'
  if (choice?.version === APP_ANALYTICS_POLICY_VERSION && isChosen) {
    return { answer: 'allowed', analytics: true, prompt: null }
  }
  return rule === 'explicit'
    ? { answer: 'none', analytics: false, prompt: 'choice' }
    : { answer: 'none', analytics: true, prompt: 'notice' }
}
