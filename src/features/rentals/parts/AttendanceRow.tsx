import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { errorMessage } from '@/copy/errorMessage'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { useAction } from '@/design/pieces/useAction'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { useMarkFirstContentShown } from '@/features/engagement/firstContent'
import { useAttendance } from '@/features/engagement/useAttendance'
import { attendanceCoversShortfall } from '@/rules/engagement/attendanceArrival'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import type { AddedCoins } from './createRentalController'

interface AttendanceRowProps {
  /** How many coins the viewer needs in addition to the balance. */
  missing: number
  /** True while the balance reloads: the row is invisible, but keeps its space. */
  balanceLoading: boolean
  /** True while coins are being bought or spent. */
  busy: boolean
  onError: (error: string | null) => void
  onCredited: (credit: AddedCoins) => void
}

/** Offers today's check-in coins to a viewer who has too few. */
export function AttendanceRow({ missing, balanceLoading, busy, onError, onCredited }: AttendanceRowProps) {
  const { locale } = useVorda()
  const say = useWords(RENTAL_SHEET_TEXTS)
  const large = useLargeText()
  const { status, claim } = useAttendance()
  // Makes attendance load at once instead of after the page's content. Otherwise this row would appear late
  // and move the prices.
  useMarkFirstContentShown()
  const { busy: claiming, run } = useAction()
  // If the response to a check-in was lost, an error is shown. This removes the error once the service
  // reports that the viewer has checked in.
  const isClaimed = status?.claimedToday === true
  const forgetFailure = useEffectEvent(() => onError(null))
  useEffect(() => {
    if (isClaimed) forgetFailure()
  }, [isClaimed])
  const coverage = attendanceCoversShortfall(status, missing)
  if (!status || !coverage) return null

  async function claimCoins() {
    onError(null)
    try {
      const { coins } = await claim()
      onCredited({ coins })
    } catch (failure) {
      onError(errorMessage(failure, locale))
    }
  }

  const coins = formatNumber(status.todayCoins, locale)
  return (
    <View
      testID="sheet-attendance"
      // Until the balance has loaded, the missing coins are unknown and the row only keeps its space.
      aria-hidden={balanceLoading}
      style={[styles.row, balanceLoading && styles.unseen]}
    >
      <Text numberOfLines={large ? undefined : 2} style={styles.words}>
        {coverage === 'covers'
          ? say('attendanceCovers', { coins })
          : say('attendanceShort', { coins, missing: formatNumber(missing - status.todayCoins, locale) })}
      </Text>
      <KTextButton
        underline
        testID="sheet-attendance-claim"
        disabled={claiming || busy}
        onPress={() => void run(claimCoins)}
        layout={styles.action}
      >
        {message(locale, 'attendance.getCoins', { amount: coins })}
      </KTextButton>
    </View>
  )
}

const styles = StyleSheet.create({
  /** The button wraps below the text when there is too little room beside it. */
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: theme.space[12],
    rowGap: theme.space[4],
  },
  unseen: { opacity: 0 },
  words: { ...appText.label, flexGrow: 1, flexBasis: 190, maxWidth: '100%', color: web.text2 },
  action: { alignSelf: 'center' },
})
