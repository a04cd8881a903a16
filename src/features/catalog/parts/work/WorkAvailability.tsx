import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import type { WorkDetail } from '@/contract/works'
import { appText } from '@/design/appStyles'
import { KBadge } from '@/design/kit/KBadge'
import { theme, web } from '@/design/theme'
import { accessReasonText } from '@/rules/episodes/accessReasons'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { workWords } from '@/rules/catalog/workWords'
import { phrase } from '@/rules/phrase'
import { soonestUpcomingReleaseAt } from '@/contract/releaseDate'

function stateLabel(state: WorkDetail['access']['state'], locale: UiLocale) {
  switch (state) {
    case 'TBD':
      return message(locale, 'accessTag.distributionPending')
    case 'COMING_SOON':
      return message(locale, 'accessTag.comingSoon')
    case 'YOUTUBE':
      return phrase(workWords.onYouTube, locale)
    case 'UNAVAILABLE':
      return message(locale, 'accessTag.unavailable')
    default:
      return null
  }
}

/**
 * Tells the viewer why they can't watch a work's episodes (yet), or that YouTube has them. Shows nothing for
 * a work without episodes.
 */
export function WorkAvailability({ detail: { access, episodes } }: { detail: WorkDetail }) {
  const { locale } = useVorda()
  const label = stateLabel(access.state, locale)
  const releaseAt = soonestUpcomingReleaseAt(
    episodes.map(episode => ({ state: episode.access.state, releaseAt: episode.releaseAt })),
  )
  // Null for a missing age verification, because the watch page asks for it.
  const reason =
    access.reason === ADULT_VERIFICATION_REASON ? null : accessReasonText(access.reason, locale, releaseAt)
  if (episodes.length === 0 || (!label && !reason)) return null
  return (
    <View style={styles.row}>
      {label && <KBadge>{label}</KBadge>}
      {reason && <Text style={styles.reason}>{reason}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[8],
    marginTop: theme.space[16],
  },
  reason: { ...appText.label, color: web.text2, textAlign: 'center' },
})
