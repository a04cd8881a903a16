import { type DateInput, formatDate } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message, type PlainMessageKey } from '@/copy/message'
import type { PushPreferences } from '@/contract/pushAndRewards'

type Preferences = Readonly<Pick<PushPreferences, 'discoveryEnabled' | 'nightEnabled' | 'completedAt'>>

type DeviceConsents = Readonly<{ promo: boolean; night: boolean }>

/** The settings for promotional notifications. The notice reports only changes to these. */
const SCOPES = [
  { choice: 'discoveryEnabled', device: 'promo', label: 'pushSetup.scopeDiscovery' },
  { choice: 'nightEnabled', device: 'night', label: 'pushSetup.scopeNight' },
] as const satisfies readonly Readonly<{
  choice: keyof Preferences
  device: keyof DeviceConsents
  label: PlainMessageKey
}>[]

type Scope = (typeof SCOPES)[number]

const DATE = { year: 'numeric', month: 'long', day: 'numeric', timeZone: 'Asia/Seoul' } as const

/**
 * Returns a dated notice that confirms which promotional notifications the viewer has agreed to, stopped or
 * declined. Returns null when there is nothing to confirm.
 */
export function consentResultNotice(
  locale: UiLocale,
  previous: Preferences | null | undefined,
  next: Preferences,
  at: DateInput,
  deviceConsents: DeviceConsents = { promo: false, night: false },
): string | null {
  if (!next.completedAt) return null
  const previousChoices = previous?.completedAt ? previous : null

  /** Returns how a choice has changed, or null. */
  const outcome = ({ choice, device }: Scope) => {
    const isOn = next[choice]
    if (previousChoices) {
      if (isOn === previousChoices[choice]) return null
      return isOn ? 'agreed' : 'withdrawn'
    }
    if (isOn) return 'agreed'
    // A choice that is off counts as withdrawn if this phone had the consent before.
    if (deviceConsents[device]) return 'withdrawn'
    // The setup sheet asks only about `discoveryEnabled`, so `nightEnabled` never counts as declined.
    return choice === 'discoveryEnabled' ? 'declined' : null
  }
  const scopeLabelsOf = (result: ReturnType<typeof outcome>) =>
    SCOPES.filter(scope => outcome(scope) === result)
      .map(({ label }) => message(locale, label))
      .join(', ')

  const agreed = scopeLabelsOf('agreed')
  const withdrawn = scopeLabelsOf('withdrawn')
  const declined = scopeLabelsOf('declined')
  if (!agreed && !withdrawn && !declined) return null
  return [
    message(locale, 'pushSetup.resultHeading', { date: formatDate(at, locale, DATE) }),
    agreed && message(locale, 'pushSetup.resultAgreed', { scopes: agreed }),
    withdrawn && message(locale, 'pushSetup.resultWithdrawn', { scopes: withdrawn }),
    declined && message(locale, 'pushSetup.resultDeclined', { scopes: declined }),
  ]
    .filter(Boolean)
    .join('\n')
}
