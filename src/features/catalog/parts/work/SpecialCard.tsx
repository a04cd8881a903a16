import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import type { Access } from '@/contract/works'
import { theme } from '@/design/theme'
import { AccessPill } from '@/features/channels/AccessPill'
import { ADULT_VERIFICATION_REASON } from '@/rules/auth/ageRules'
import { SPECIALS_GRID } from '@/rules/catalog/videoGrid'
import { VideoTile } from './VideoTile'
import { watchListTag } from '@/rules/playback/watchListTag'

const LOCKED: Access = { state: 'LOCKED', reason: ADULT_VERIFICATION_REASON, purchaseAllowed: false }

interface SpecialCardProps {
  title: string
  image: string | null
  seconds: number
  disabled: boolean
  adult?: boolean
  ageLocked?: boolean
  width?: number | `${number}%`
  onPress: () => void
}

/**
 * The card of a special outside the episode list. These specials cost no coins, but some require an age
 * verification.
 */
export function SpecialCard({
  adult = false,
  ageLocked = false,
  width = SPECIALS_GRID.share,
  ...video
}: SpecialCardProps) {
  const { locale } = useVorda()
  const access = ageLocked ? LOCKED : null
  return (
    <VideoTile
      {...video}
      ratio="wide"
      width={width}
      accessLabel={watchListTag(access, locale).label}
      ageLabel={adult ? message(locale, 'contentRating.adultLabel') : undefined}
    >
      <AccessPill access={access} layout={styles.pill} />
    </VideoTile>
  )
}

const styles = StyleSheet.create({ pill: { maxWidth: '100%', marginTop: theme.space[6] } })
