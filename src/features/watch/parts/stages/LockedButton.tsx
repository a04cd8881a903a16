import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { CoinGlyph } from '@/design/brand/CoinGlyph'
import { KButton } from '@/design/kit/KButton'
import { theme } from '@/design/theme'
import { purchaseCta, purchaseAccessibilityLabel } from '@/rules/rentals/purchaseWords'
import type { LockedAction } from '@/rules/watch/lockedAction'
import { noticeButton } from './playerNoticeStage'

interface LockedButtonProps {
  action: Exclude<LockedAction, { kind: 'none' }>
  /** In coins. */
  price: number | undefined
  owned: boolean
}

const BUTTONS_WITHOUT_PRICE = {
  'verify-age': { testID: 'locked-verify-age', text: 'adultVerification.verifyAction' },
  'sign-in': { testID: 'locked-sign-in', text: 'playerAccess.signInForPass' },
} as const

/** The button on a locked episode: rent it, sign in or verify the viewer's age. */
export function LockedButton({ action, price, owned }: LockedButtonProps) {
  const { locale } = useVorda()
  if (action.kind !== 'rent') {
    const { testID, text } = BUTTONS_WITHOUT_PRICE[action.kind]
    return (
      <KButton size="m" variant="primary" testID={testID} onPress={action.onPress} layout={noticeButton}>
        {message(locale, text)}
      </KButton>
    )
  }
  const rentProps = {
    size: 'm',
    variant: 'brand',
    testID: 'rent-locked-episode',
    loading: action.busy,
    onPress: action.onPress,
  } as const
  if (!price) {
    return (
      <KButton {...rentProps} layout={noticeButton}>
        {message(locale, 'playerAccess.rentAction')}
      </KButton>
    )
  }
  const mode = owned ? 'OWNED' : 'RENTAL'
  return (
    <KButton
      {...rentProps}
      accessibilityLabel={purchaseAccessibilityLabel(locale, mode, price)}
      layout={[noticeButton, coinBeforeText]}
    >
      <CoinGlyph size={16} />
      {purchaseCta(locale, mode, price)}
    </KButton>
  )
}

const coinBeforeText = { gap: theme.space[4] }
