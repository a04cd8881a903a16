import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { AttendanceClaim } from '@/contract/attendance'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KButton } from '@/design/kit/KButton'
import { KStatusMark } from '@/design/kit/KStatusMark'
import { KTextButton } from '@/design/kit/KTextButton'
import { Notice } from '@/design/kit/Notice'
import { useAction } from '@/design/pieces/useAction'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { theme } from '@/design/theme'
import { ArrivalBody, type ArrivalBodyProps } from './parts/ArrivalBody'
import { AttendanceBoard } from './parts/AttendanceBoard'
import { AttendanceSheetFrame } from './parts/AttendanceSheetFrame'
import { useAttendance } from './useAttendance'

interface AttendancePromptSheetProps extends Pick<ArrivalBodyProps, 'context' | 'onGo'> {
  visible: boolean
  onClose: () => void
  onShown: () => void
}

/** Invites the viewer to check in, then shows the coins that they got. */
export function AttendancePromptSheet({
  visible,
  context,
  onClose,
  onGo,
  onShown,
}: AttendancePromptSheetProps) {
  const { viewer } = useVorda()
  return (
    <AttendanceSheetFrame testID="attendance-prompt" visible={visible} onClose={onClose} onShown={onShown}>
      {openSetup => (
        /* The `key` resets the content for another viewer. */
        <Prompt key={viewer?.id} context={context} onDone={onClose} onGo={onGo} onSetup={openSetup} />
      )}
    </AttendanceSheetFrame>
  )
}

function Prompt({ context, onDone, onGo, onSetup }: Omit<ArrivalBodyProps, 'claim'>) {
  const { locale } = useVorda()
  const { status, claim } = useAttendance()
  const checkIn = useAction()
  const [response, setResponse] = useState<AttendanceClaim | null>(null)
  if (response) {
    return <ArrivalBody claim={response} context={context} onDone={onDone} onGo={onGo} onSetup={onSetup} />
  }
  if (!status) return null
  const { streakDay } = status
  const today = formatNumber(status.todayCoins, locale)
  const tomorrow = formatNumber(status.tomorrowCoins, locale)
  return (
    <>
      <SheetHeader
        mark={
          <KStatusMark tone="neutral">
            <CoinGlyph size={32} />
          </KStatusMark>
        }
        markIn="body"
        title={message(locale, 'attendance.waitingTitle', { coins: today })}
        sub={message(locale, 'attendance.promptLine', { day: streakDay, coins: tomorrow })}
        closeLabel={message(locale, 'consumerDialog.closeSheet')}
        onClose={onDone}
      />
      <AttendanceBoard compact status={status} />
      {checkIn.error && (
        <Notice kind="error" testID="attendance-prompt-error">
          {checkIn.error}
        </Notice>
      )}
      <View style={styles.actions}>
        <KButton
          size="l"
          variant="primary"
          testID="attendance-prompt-claim"
          loading={checkIn.busy}
          onPress={() => void checkIn.run(async () => setResponse(await claim()))}
        >
          {message(locale, 'attendance.getCoins', { amount: today })}
        </KButton>
        <KTextButton size="m" testID="attendance-prompt-later" layout={styles.later} onPress={onDone}>
          {message(locale, 'attendance.notToday')}
        </KTextButton>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  actions: { gap: theme.space[8] },
  later: { alignSelf: 'center', paddingVertical: theme.space[10] },
})
