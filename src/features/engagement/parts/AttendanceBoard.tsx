import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { AttendanceStatus } from '@/contract/attendance'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { FittedText } from '@/platform/fittedText'
import { attendanceBoard, type AttendanceCell } from '@/rules/engagement/attendanceBoard'
import { ATTENDANCE_TEXTS } from '@/rules/engagement/attendanceTexts'
import { Stamp } from './Stamp'

/** Height of the board and of its skeleton. */
export const ATTENDANCE_BOARD_HEIGHT = 96

interface AttendanceBoardProps {
  status: AttendanceStatus
  /** Number of the day for which the viewer has just checked in. The stamp of this day is animated. */
  stamped?: number | null
  /** True to show only the stamps. */
  compact?: boolean
}

/** The viewer's current check-in week: seven days, each with a stamp. */
export function AttendanceBoard({ status, stamped, compact = false }: AttendanceBoardProps) {
  return (
    <View accessibilityRole="list" style={[styles.board, compact ? styles.compact : styles.whole]}>
      {attendanceBoard(status).map(cell => (
        <Cell
          key={cell.day}
          cell={cell}
          done={cell.state === 'done' || (cell.state === 'today' && status.claimedToday)}
          isJustStamped={stamped === cell.day}
          compact={compact}
        />
      ))}
    </View>
  )
}

interface CellProps {
  cell: AttendanceCell
  done: boolean
  isJustStamped: boolean
  compact: boolean
}

function Cell({ cell: { day, coins, state, last }, done, isJustStamped, compact }: CellProps) {
  const { locale } = useVorda()
  const say = useWords(ATTENDANCE_TEXTS)
  const today = state === 'today'
  const label = today ? say('today') : message(locale, 'attendance.day', { day })
  const spokenLabel = [label, coins, ...(done ? [message(locale, 'attendance.cellDone')] : [])].join(' · ')
  const stamp = (
    <Stamp size={compact ? 32 : 36} done={done} today={today} gift={last && !done} animate={isJustStamped} />
  )
  return (
    <View accessible role="listitem" accessibilityLabel={spokenLabel} style={!compact && styles.cell}>
      {compact ? (
        stamp
      ) : (
        <>
          <FittedText maxFontSizeMultiplier={1.2} style={[styles.label, today && styles.strong]}>
            {label}
          </FittedText>
          {stamp}
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1.2}
            style={[styles.coins, state === 'future' && !last && styles.muted, last && !done && styles.bonus]}
          >
            {formatNumber(coins, locale)}
          </Text>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  board: { flexDirection: 'row', justifyContent: 'space-between' },
  whole: { minHeight: ATTENDANCE_BOARD_HEIGHT, alignItems: 'center', gap: theme.space[4] },
  compact: { width: '100%', maxWidth: 320, alignSelf: 'center' },
  cell: { flex: 1, alignItems: 'center', gap: theme.space[6] },
  label: { ...appText.caption, color: web.text2, textAlign: 'center' },
  strong: { ...appText.captionBold, color: web.text1 },
  coins: { ...appText.captionBold, color: web.text1 },
  muted: { color: web.text3 },
  bonus: { color: web.brandText },
})
