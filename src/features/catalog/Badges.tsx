import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appBadge, appRadius } from '@/design/appStyles'
import { KAgeMark } from '@/design/kit/KAgeMark'
import { KBadge } from '@/design/kit/KBadge'
import { theme, web } from '@/design/theme'

export interface BadgesProps {
  adult: boolean
  /** True when the work has a new episode. */
  fresh?: boolean
  /** Shown in the corner instead of the "UP" mark. */
  badge?: string
}

/** The badges in the upper corners of a poster. */
export function Badges({ adult, fresh = false, badge }: BadgesProps) {
  const { locale } = useVorda()
  return (
    <>
      {badge ? (
        <KBadge tone="brand" layout={styles.start}>
          {badge}
        </KBadge>
      ) : (
        fresh && (
          <View style={[appBadge.box, styles.up, styles.start]}>
            <Text numberOfLines={1} style={[appBadge.text, styles.upText]}>
              UP
            </Text>
          </View>
        )
      )}
      {adult && (
        <KAgeMark placement="art" label={message(locale, 'homeShelves.adultsOnly')} layout={styles.end} />
      )}
    </>
  )
}

const INSET = theme.space[6]

const styles = StyleSheet.create({
  start: { position: 'absolute', top: INSET, left: INSET },
  end: { top: INSET, right: INSET },
  up: { borderRadius: appRadius.pill, backgroundColor: web.scrim },
  upText: { color: web.text1 },
})
