import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatMoney, useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CoinPack, CoinTopUp } from '@/contract/commerce'
import { message } from '@/copy/message'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { Notice } from '@/design/kit/Notice'
import { useAction } from '@/design/pieces/useAction'
import { InSight } from '@/design/sheet/InSight'
import { useInSight } from '@/design/sheet/useInSight'
import { Spoken } from '@/design/pieces/Spoken'
import { theme } from '@/design/theme'
import { coinsAddedLabel } from '@/rules/wallet/coinLabels'
import { WALLET_TEXTS } from '@/rules/wallet/walletTexts'
import { useToast } from '@/design/toast/useToast'
import { checkStarterOffer } from './checkStarterOffer'
import { PackChoice } from './PackChoice'
import type { PackBadges } from './PackOptions'
import { RentalDisclosure } from './RentalDisclosure'
import { stickyActionText } from './stickyActionText'
import { testTopUp } from './testTopUp'
import { useStarterOffer } from './useStarterOffer'

interface TestTopUpInput extends PackBadges {
  /** The service takes payments that move no money. */
  enabled: boolean
  startStarter: boolean
  packs: readonly CoinPack[]
  /** Reads the wallet anew. */
  onCredited: () => Promise<unknown>
}

/** Sells coin packs where no money moves: what the page shows, and the top-up that was credited last. */
export function useTestTopUp({
  enabled,
  startStarter,
  packs,
  recommendedPackId,
  minimumPackId,
  onCredited,
}: TestTopUpInput) {
  const { viewer, config, locale } = useVorda()
  const text = useWords(WALLET_TEXTS)
  const starter = useStarterOffer({ enabled, startFromTopUp: startStarter && packs.length > 0 })
  const [order, setOrder] = useState<CoinTopUp | null>(null)
  const [tapped, setTapped] = useState<string | null>(null)
  /** Why nothing was sold although nothing failed. */
  const [notice, setNotice] = useState<string | null>(null)
  const action = useAction()
  const toast = useToast()
  const seen = useInSight()
  const { busy } = action
  const error = notice ?? action.error

  async function buy(pack: CoinPack) {
    const payments = config?.payments
    if (!viewer || (payments !== 'TEST' && payments !== 'SIMULATED')) return
    const offer = await checkStarterOffer(starter, packs, pack)
    if (offer === 'changed') setNotice(message(locale, 'starter.changedReview'))
    if (offer !== 'stands') return
    const topUp = await testTopUp(viewer.id, pack.id, payments)
    if (topUp.status !== 'PAID') return setNotice(text('nothingCharged'))
    if (seen.current) setOrder(topUp)
    else toast(coinsAddedLabel(topUp.coins, locale))
    /** It is paid: nobody waits for what is read after that. */
    void onCredited()
    void starter.refresh()
  }

  const pay = (pack: CoinPack) =>
    void action.run(async () => {
      if (!starter.settled) return
      setNotice(null)
      setTapped(pack.id)
      await buy(pack)
    })

  if (!enabled) return { body: null, busy: false, order: null, clearOrder: () => {} }
  const body = (
    <View testID="test-topup" style={styles.body}>
      <KSectionHead title={message(locale, 'coins.topUp')} sub={message(locale, 'coins.testPayment')} />
      <PackChoice
        starter={starter}
        statusTestID="test-starter-status"
        packs={packs}
        testIDPrefix="topup-"
        price={pack => formatMoney(pack, locale)}
        disabled={busy || !starter.settled}
        busyId={busy ? tapped : null}
        recommendedPackId={recommendedPackId}
        minimumPackId={minimumPackId}
        onPick={pay}
      />
      {error && (
        <InSight>
          <Spoken testID="test-topup-error" style={stickyActionText.alert}>
            {error}
          </Spoken>
        </InSight>
      )}
      <Notice standing>{message(locale, 'commerce.refundBeforeUse')}</Notice>
      <RentalDisclosure offer={null} />
    </View>
  )
  return { body, busy, order, clearOrder: () => setOrder(null) }
}

const styles = StyleSheet.create({ body: { gap: theme.space[14] } })
