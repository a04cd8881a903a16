import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AttendanceClaim } from '@/contract/attendance'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { KThumb } from '@/design/kit/KThumb'
import { DoneMark } from '@/design/pieces/DoneMark'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { theme, web } from '@/design/theme'
import { useNow } from '@/design/useNow'
import { CoinAmount } from '@/features/wallet/CoinAmount'
import {
  attendanceArrival,
  type ArrivalStep,
  type ResumeItem,
  type ResumePrice,
} from '@/rules/engagement/attendanceArrival'
import { attendanceCycleCompleted } from '@/rules/engagement/attendanceBoard'
import { ATTENDANCE_TEXTS } from '@/rules/engagement/attendanceTexts'
import { nextAttendanceCountdown } from '@/rules/engagement/nextAttendanceDay'
import { rewardExpiryLabel } from '@/rules/engagement/rewardExpiryLabel'
import type { CoinTarget } from '@/rules/rentals/coinTarget'
import { PushSetupNudge } from '../PushSetupNudge'
import { useRewardTimeZone } from '../useRewardTimeZone'
import { AttendanceBoard } from './AttendanceBoard'

/** What the viewer may want to do next after the check-in. */
export interface ArrivalContext {
  /** The purchase that the viewer needs coins for. */
  target: Pick<CoinTarget, 'coins' | 'title'> | null
  /** The episode to watch next. */
  resume: ResumeItem | null
}

export interface ArrivalBodyProps {
  claim: AttendanceClaim
  context: ArrivalContext
  onDone: () => void
  onGo: (step: ArrivalStep) => void
  onSetup: () => void
}

const POP_SPRING = { stiffness: 484, damping: 13, mass: 1 }

/** Shows the coins of a check-in, and offers one next step. */
export function ArrivalBody({ claim, context: { target, resume }, onDone, onGo, onSetup }: ArrivalBodyProps) {
  const { locale } = useVorda()
  const say = useWords(ATTENDANCE_TEXTS)
  const now = useNow()
  const { status, streakDay, balance } = claim
  const number = (value: number) => formatNumber(value, locale)
  // Null until the account's time zone has loaded, and undefined if it has none. The expiry date waits for
  // it, because it may be another day in that zone.
  const zone = useRewardTimeZone()
  const expiryDate = zone !== null && rewardExpiryLabel(claim.expiresAt, locale, zone ?? status.timeZone)
  const step = attendanceArrival({ target, balance, resume })
  const price = step.cta === 'resume-work' ? (step.price ?? null) : null
  const episode = resume?.episodeTitle ?? ''

  const cycleTotal = attendanceCycleCompleted(claim)
  function title() {
    if (cycleTotal !== null) return message(locale, 'attendance.completeTitle', { total: number(cycleTotal) })
    if (claim.claimed) return message(locale, 'attendance.coinsArrived', { coins: number(claim.coins) })
    return message(locale, 'attendance.alreadyToday')
  }

  function priceNote({ coins, short }: Extract<ResumePrice, { kind: 'paid' }>) {
    const values = { episode, coins: number(coins) }
    return short > 0
      ? message(locale, 'attendance.resumeShort', { ...values, short: number(short) })
      : message(locale, 'attendance.resumeReady', values)
  }

  /** May start or end with a space if the purchase has no title. */
  function goLabel() {
    if (step.cta === 'continue-episode') return say('continueEpisode', { label: step.label })
    if (step.cta === 'back-to-episode') return say('backTo', { label: step.label })
    if (step.cta === 'find') return say('find')
    if (!price) return message(locale, 'library.continueTitle')
    const short = price.kind === 'paid' && price.short > 0
    return message(locale, short ? 'attendance.resumeCharge' : 'attendance.resumeContinue', { episode })
  }

  return (
    <>
      <SheetHeader
        mark={<Mark />}
        markIn="body"
        title={title()}
        sub={
          expiryDate
            ? message(locale, 'attendance.claimLine', { day: streakDay, until: expiryDate })
            : message(locale, 'attendance.dayDone', { day: streakDay })
        }
        closeLabel={message(locale, 'consumerDialog.closeSheet')}
        onClose={onDone}
      />
      <AttendanceBoard compact status={status} stamped={claim.claimed ? streakDay : null} />
      <SummaryCard testID="attendance-result">
        <SummaryRow
          label={message(locale, 'attendance.attendanceReward')}
          value={`+${number(claim.coins)}`}
        />
        <SummaryDivider />
        <SummaryRow
          label={message(locale, 'adultVerification.rentBalance')}
          value={<CoinAmount value={number(balance)} size={16} textStyle={appText.titleSm} />}
        />
        <SummaryDivider />
        <SummaryRow
          label={nextAttendanceCountdown(status, locale, now) ?? message(locale, 'attendance.tomorrow')}
          value={`+${number(status.tomorrowCoins)}`}
        />
      </SummaryCard>
      {step.cta === 'resume-work' && resume && <Resume resume={resume} price={price} />}
      {price?.kind === 'paid' && (
        <Text testID="attendance-resume-price" style={styles.note}>
          {priceNote(price)}
        </Text>
      )}
      {step.cta === 'back-to-episode' && target && (
        <Text style={styles.note}>
          {say('moreNeeded', {
            label: step.label,
            coins: number(target.coins),
            short: number(step.short),
            tomorrow: number(status.tomorrowCoins),
          }).trim()}
        </Text>
      )}
      <PushSetupNudge onOpen={onSetup} />
      <View style={styles.actions}>
        <KButton size="l" variant="primary" testID="attendance-go" onPress={() => onGo(step)}>
          {step.cta !== 'find' && <Icon name="play" filled size={16} color={web.canvas} />}
          {goLabel().trim()}
        </KButton>
        <KTextButton size="m" testID="attendance-close" layout={styles.close} onPress={onDone}>
          {message(locale, 'common.done')}
        </KTextButton>
      </View>
    </>
  )
}

function Mark() {
  const scale = useSharedValue(0.6)
  useEffect(() => scale.set(withSpring(1, POP_SPRING)), [scale])
  const popStyle = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }))
  return (
    <Animated.View style={popStyle}>
      <DoneMark />
    </Animated.View>
  )
}

function Resume({ resume, price }: { resume: ResumeItem; price: ResumePrice | null }) {
  const { locale } = useVorda()
  const say = useWords(ATTENDANCE_TEXTS)
  function formatPrice(knownPrice: ResumePrice) {
    if (knownPrice.kind === 'paid') {
      return message(locale, 'attendance.resumePrice', { coins: formatNumber(knownPrice.coins, locale) })
    }
    return message(locale, knownPrice.kind === 'free' ? 'attendance.resumeFree' : 'attendance.resumeOwned')
  }
  const from = say('continueFrom', { episode: resume.episodeTitle })
  return (
    <View style={styles.resume}>
      <KThumb ratio="wide" size="s" image={resume.thumbnailUrl} layout={styles.thumb} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.work}>
          {resume.title}
        </Text>
        <Text numberOfLines={1} style={styles.episode}>
          {price ? `${from} · ${formatPrice(price)}` : from}
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  note: { ...appText.label, color: web.text2, textAlign: 'center' },
  actions: { gap: theme.space[8] },
  close: { alignSelf: 'center', paddingVertical: theme.space[10] },
  resume: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    padding: theme.space[10],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  thumb: { width: 88 },
  words: { flex: 1, gap: theme.space[2] },
  work: { ...appText.titleSm, color: web.text1 },
  episode: { ...appText.label, color: web.text2 },
})
