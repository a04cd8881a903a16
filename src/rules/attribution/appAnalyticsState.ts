import type { AppAnalyticsRule } from './appAnalyticsRule'

/** The notice that the app shows now. */
export const APP_ANALYTICS_POLICY_VERSION = '2026-10-31-v1'
/** Earlier notices. A refusal still counts; an acceptance is asked for again. */
export const PREVIOUS_APP_ANALYTICS_POLICY_VERSIONS: readonly string[] = ['2026-10-27-v1', '2026-10-21-v2']

export interface AppAnalyticsChoice {
  version: string
  analytics: boolean
  noticeSeen: boolean
}

export interface AppAnalyticsState {
  analytics: boolean
  /** What the viewer is shown: a question, a piece of information, or nothing. */
  prompt: 'notice' | 'choice' | null
}

const isKnown = (version: unknown): version is string =>
  version === APP_ANALYTICS_POLICY_VERSION ||
  PREVIOUS_APP_ANALYTICS_POLICY_VERSIONS.some(previous => previous === version)

/** The choice in a stored text, or null when it holds none that still counts. */
export function parseAppAnalyticsChoice(stored: string | null | undefined): AppAnalyticsChoice | null {
  try {
    const { version, analytics, noticeSeen } = JSON.parse(stored ?? '')
    if (!isKnown(version) || typeof analytics !== 'boolean') return null
    return { version, analytics, noticeSeen: noticeSeen === true }
  } catch {
    return null // no JSON, no choice
  }
}

export function appAnalyticsState(
  rule: AppAnalyticsRule,
  choice: AppAnalyticsChoice | null,
): AppAnalyticsState {
  if (choice?.version === APP_ANALYTICS_POLICY_VERSION) return { analytics: choice.analytics, prompt: null }
  if (choice?.analytics === false) return { analytics: false, prompt: null }
  return rule === 'explicit' ? { analytics: false, prompt: 'choice' } : { analytics: true, prompt: 'notice' }
}
