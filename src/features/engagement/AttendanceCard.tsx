import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AttendanceClaim, AttendanceStatus } from '@/contract/attendance'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KCard } from '@/design/kit/KCard'
import { KProgress } from '@/design/kit/KProgress'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { KTextButton } from '@/design/kit/KTextButton'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useAction } from '@/design/pieces/useAction'
import { Bone } from '@/design/skeleton/Bone'
import { theme, web } from '@/design/theme'
import { useNow } from '@/design/useNow'
import { CardButton } from '@/features/wallet/StateCard'
import { attendanceGoal, type AttendanceGoal } from '@/rules/engagement/attendanceBoard'
import { ATTENDANCE_TEXTS } from '@/rules/engagement/attendanceTexts'
import { nextAttendanceCountdown } from '@/rules/engagement/nextAttendanceDay'
import { AttendanceBoard, ATTENDANCE_BOARD_HEIGHT } from './parts/AttendanceBoard'
import { PushSetupNudge } from './PushSetupNudge'
import { useAttendance } from './useAttendance'

interface AttendanceCardProps {
  onClaimed: (claim: AttendanceClaim) => void
}

/** Keeps the height of the line about today's check-in until its text has loaded. */
const BLANK_LINE = '\u00a0'
const GOAL_HEIGHT = 71

/** Lets the viewer check in and shows their week. Renders nothing where check-ins are turned off. */
export function AttendanceCard({ onClaimed }: AttendanceCardProps) {
  const { locale } = useVorda()
  const say = useWords(ATTENDANCE_TEXTS)
  const { status, loading, error, reload, claim } = useAttendance()
  const checkIn = useAction()
  const [stampedDay, setStampedDay] = useState<number | null>(null)
  if (!status && !loading && !error) return null
  // The service leaves `eligible` out for viewers who may check in.
  const isEligible = status?.eligible !== false

  const onClaim = () =>
    checkIn.run(async () => {
      const response = await claim()
      setStampedDay(response.streakDay)
      onClaimed(response)
    })

  const refreshButton = error && (
    <KTextButton onPress={() => void reload()}>{message(locale, 'thanks.refresh')}</KTextButton>
  )
  return (
    <KCard outline testID="attendance-card">
      <View style={styles.card}>
        <KSectionHead
          title={message(locale, 'attendance.dailyTitle')}
          sub={
            status
              ? message(locale, status.claimedToday ? 'attendance.dayDone' : 'attendance.day', {
                  day: status.streakDay,
                })
              : BLANK_LINE
          }
        />
        {status ? <AttendanceBoard status={status} stamped={stampedDay} /> : <DaysSkeleton />}
        {!status && loading && (
          <>
            <Bone h={GOAL_HEIGHT} r={appRadius.media} />
            <Bone h={appSize.button.l} r={appRadius.pill} />
          </>
        )}
        {status && isEligible && <AttendanceGoalLine status={status} />}
        {error && !status && <ErrorText>{error}</ErrorText>}
        {!status && refreshButton}
        {checkIn.error && !status?.claimedToday && <ErrorText>{checkIn.error}</ErrorText>}
        {status?.claimedToday && <CheckInDone status={status} />}
        {status && !status.claimedToday && !isEligible && (
          <Text testID="attendance-ineligible" style={styles.note}>
            {message(locale, 'attendance.notEligible')}
          </Text>
        )}
        {status && !status.claimedToday && isEligible && (
          <CardButton primary testID="attendance-claim" busy={checkIn.busy} onPress={() => void onClaim()}>
            {say('checkIn', { coins: formatNumber(status.todayCoins, locale) })}
          </CardButton>
        )}
        <PushSetupNudge />
        {status && refreshButton}
      </View>
    </KCard>
  )
}

function DaysSkeleton() {
  return (
    <View style={styles.board}>
      {Array.from({ length: 7 }, (_, day) => (
        <Bone key={day} w={36} h={36} r={appRadius.pill} />
      ))}
    </View>
  )
}

/** Shown after today's check-in, with the time until the next one. */
function CheckInDone({ status }: { status: AttendanceStatus }) {
  const { locale } = useVorda()
  const now = useNow()
  return (
    <View testID="attendance-done" style={styles.done}>
      <Icon name="check" size={18} color={web.brandText} />
      <Text style={styles.note}>
        {nextAttendanceCountdown(status, locale, now) ?? message(locale, 'attendance.doneForToday')}
      </Text>
    </View>
  )
}

function AttendanceGoalLine({ status }: { status: AttendanceStatus }) {
  const { locale } = useVorda()
  const goal = attendanceGoal(status)
  const { collected, total } = goal
  const number = (value: number) => formatNumber(value, locale)

  function formatGoal({ phase, bonus, daysLeft }: AttendanceGoal) {
    if (phase === 'done') return message(locale, 'attendance.goalDone')
    if (phase === 'today') return message(locale, 'attendance.goalToday', { bonus: number(bonus) })
    if (phase === 'tomorrow') return message(locale, 'attendance.goalTomorrow', { bonus: number(bonus) })
    return message(locale, 'attendance.goalDays', { bonus: number(bonus), days: number(daysLeft) })
  }
  return (
    <View testID="attendance-goal" style={styles.goal}>
      <View style={styles.goalWords}>
        <Text style={styles.collected}>
          {message(locale, 'attendance.goalCollected', {
            collected: number(collected),
            total: number(total),
          })}
        </Text>
        <Text style={styles.goalText}>{formatGoal(goal)}</Text>
      </View>
      <KProgress value={total ? collected / total : 0} layout={styles.progress} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: theme.space[14] },
  board: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    height: ATTENDANCE_BOARD_HEIGHT,
  },
  note: { ...appText.label, color: web.text2, flexShrink: 1 },
  done: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    gap: theme.space[8],
  },
  goal: {
    gap: theme.space[8],
    padding: theme.space[12],
    borderRadius: appRadius.media,
    backgroundColor: web.surface2,
  },
  goalWords: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: theme.space[4] },
  collected: { ...appText.caption, color: web.text2 },
  goalText: { ...appText.captionBold, color: web.text1 },
  progress: { borderRadius: appRadius.pill },
})
