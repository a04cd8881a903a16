import { useIsFocused } from 'expo-router'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { AttendanceClaim } from '@/contract/attendance'
import { message } from '@/copy/message'
import { AttendanceArrivalSheet } from '@/features/engagement/AttendanceArrivalSheet'
import { goAfterArrival } from '@/features/engagement/goAfterArrival'
import { useResumeAccess } from '@/features/engagement/useResumeAccess'
import { resumeItem } from '@/rules/engagement/resumeItem'
import type { CoinTarget } from '@/rules/rentals/coinTarget'
import { storeName } from '@/rules/wallet/storePurchase'
import { CoinsCreditedSheet } from '../CoinsCreditedSheet'
import type { CoinsPage } from './useCoinsPage'

interface CoinsAddedSheetsProps {
  page: CoinsPage
  /** True while a payment is being checked. */
  checking: boolean
  target: CoinTarget | null
  /** The button that returns to what the coins were bought for; null when there is no page to return to. */
  back: { label: string; onPress: () => void } | null
  /** The check-in whose coins the sheet shows. Null closes that sheet. */
  arrival: AttendanceClaim | null
  onArrivalDone: () => void
}

/** The sheets that report bought coins and check-in coins while the page is in front. */
export function CoinsAddedSheets({
  page,
  checking,
  target,
  back,
  arrival,
  onArrivalDone,
}: CoinsAddedSheetsProps) {
  const { locale } = useVorda()
  const focused = useIsFocused()
  const resume = useResumable()
  const { wallet, need, sale } = page
  const { store, order, clearOrder } = sale
  const backAction =
    need.enough && back
      ? {
          label: back.label,
          onPress() {
            clearOrder()
            back.onPress()
          },
        }
      : null
  return (
    <>
      <CoinsCreditedSheet
        checking={checking}
        order={focused ? order : null}
        balance={wallet.data?.balance ?? null}
        storeName={sale.viaStore ? storeName(store?.platform) : message(locale, 'coins.testPayment')}
        onDone={clearOrder}
        // Until the new balance has loaded, it is unknown whether the coins are enough for `backAction`.
        undecided={target !== null && back !== null && wallet.loading}
        action={backAction}
      />
      <AttendanceArrivalSheet
        claim={focused ? arrival : null}
        // A check-in earns free coins, which can't pay for a Thanks.
        context={{ target: target?.thanksEpisodeId ? null : target, resume }}
        onDone={onArrivalDone}
        onGo={step => {
          onArrivalDone()
          goAfterArrival(step, resume)
        }}
      />
    </>
  )
}

/** Returns the episode that the viewer watched last, with its price. */
function useResumable() {
  const { locale } = useVorda()
  const libraryPage = useRead<'libraryPage'>(`/api/me/library-page?section=continue&locale=${locale}&limit=1`)
  const lastWatched = libraryPage.data?.items.find(item => item.kind === 'continue')
  return useResumeAccess(
    lastWatched ? resumeItem(lastWatched, locale) : null,
    lastWatched?.work.slug ?? null,
    true, // loads the price now, before a sheet needs it
  )
}
