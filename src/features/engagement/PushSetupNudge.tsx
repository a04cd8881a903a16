import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appLine, appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Bone } from '@/design/skeleton/Bone'
import { PagePart } from '@/design/skeleton/PagePart'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { usePushSetup } from './usePushSetup'

/** Prevents a line break at the dot that separates the text from the number of coins. */
const noBreakAroundDot = (text: string) => text.replace(' · ', '\u00a0·\u00a0')

/** Width of the longest word at normal text size. With less room than this, the button wraps below the text. */
const WORD_WIDTH = 84

interface PushSetupNudgeProps {
  /** Called when the button is pressed, instead of opening the setup directly. */
  onOpen?: () => void
}

/**
 * Invites the viewer to the push setup until it is completed and its reward claimed. Shows nothing when there
 * is no reward.
 */
export function PushSetupNudge({ onOpen }: PushSetupNudgeProps) {
  const { viewer, locale } = useVorda()
  const { fontScale } = useWindowDimensions()
  const setup = usePushSetup()
  if (!setup || !viewer) return null
  const { preferences, loading, show } = setup
  const reward = preferences?.reward
  const isFinished = preferences?.completedAt && reward?.claimed
  // `loading` stays false during automatic refetches, so they don't hide the invitation.
  const showsInvitation = !loading && reward?.enabled && !isFinished
  return (
    <PagePart ready={preferences !== null || !loading} skeleton={<NudgeSkeleton />}>
      {showsInvitation && (
        <View testID="push-setup-nudge" style={styles.row}>
          <View style={styles.badge}>
            <Icon name="bell" size={18} color={web.text1} />
          </View>
          <Text style={[styles.words, { flexBasis: WORD_WIDTH * fontScale }]}>
            {noBreakAroundDot(message(locale, 'pushSetup.rewardRow', { coins: reward.coins }))}
          </Text>
          <KButton size="s" variant="primary" testID="push-setup-open" onPress={onOpen ?? show}>
            {message(locale, 'pushSetup.rewardRowAction')}
          </KButton>
        </View>
      )}
    </PagePart>
  )
}

const NudgeSkeleton = () => (
  <SkeletonWhen when>
    <View style={styles.row}>
      <Bone w={32} h={32} r={16} />
      <Bone w="60%" h={14} />
    </View>
  </SkeletonWhen>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    // Room for two lines of text.
    minHeight: 2 * appText.label.lineHeight + theme.space[14],
    gap: theme.space[10],
    paddingTop: theme.space[14],
    borderTopWidth: appLine.width,
    borderTopColor: appLine.color,
  },
  badge: {
    width: 32,
    height: 32,
    borderRadius: appRadius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: web.surface2,
  },
  words: { ...appText.label, flexGrow: 1, maxWidth: '100%', color: web.text1 },
})
