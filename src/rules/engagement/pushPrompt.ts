import { parsedJson } from '../parsedJson'
import { recordOf } from '../recordOf'

/** `undetermined` while the app can still open the phone's permission dialog. */
export type PushPermission = 'granted' | 'denied' | 'undetermined'

export function pushPermission(status?: string | null, canAskAgain?: boolean | null): PushPermission {
  if (status === 'granted') return 'granted'
  return status === 'denied' && !canAskAgain ? 'denied' : 'undetermined'
}

/** How often and when this phone was asked about notifications. */
export type PushPromptState = Readonly<{
  asked: number
  lastAskedAt: number | null
  /** True after the phone's own permission dialog was opened. */
  done: boolean
}>

export const NEW_PROMPT: PushPromptState = Object.freeze({ asked: 0, lastAskedAt: null, done: false })

const MAX_PROMPTS = 3
const PROMPT_INTERVAL_MS = 7 * 86_400_000

/**
 * Returns whether the app may ask about notifications now. It asks at most `MAX_PROMPTS` times, at least
 * `PROMPT_INTERVAL_MS` apart, and never again after the phone's own permission dialog was opened. It doesn't
 * ask while the permission is denied or, with `stopWhenGranted`, while it is granted.
 */
export function shouldPrompt(
  { asked, lastAskedAt, done }: PushPromptState,
  permission: PushPermission,
  now: number,
  stopWhenGranted = false,
): boolean {
  if (done || asked >= MAX_PROMPTS || permission === 'denied') return false
  if (permission === 'granted' && stopWhenGranted) return false
  return lastAskedAt === null || now - lastAskedAt >= PROMPT_INTERVAL_MS
}

/**
 * Returns whether following a channel opens the notification prompt. It does so only on a phone that was
 * never asked about notifications.
 */
export const shouldOfferFollow = (
  signedIn: boolean,
  permission: PushPermission,
  state: PushPromptState | null | undefined,
): boolean => signedIn && permission === 'undetermined' && state?.asked === 0 && !state.done

export function parsePromptState(text: string | null | undefined): PushPromptState {
  const { asked, lastAskedAt, done } = recordOf(text ? parsedJson(text) : null) ?? {}
  const isTime = lastAskedAt === null || (typeof lastAskedAt === 'number' && Number.isFinite(lastAskedAt))
  return typeof asked === 'number' && Number.isInteger(asked) && isTime && typeof done === 'boolean'
    ? { asked, lastAskedAt, done }
    : NEW_PROMPT
}
