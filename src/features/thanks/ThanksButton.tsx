import { publicConfig } from '@/client/config'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { web } from '@/design/theme'
import { useThanksPolicyContext } from './ThanksPolicyProvider'
import { useThanksText } from './useThanksText'

/** Leads to the Thanks dialog, where Thanks can be sent. */
export function ThanksButton({ onPress }: { onPress: () => void }) {
  const text = useThanksText()
  const context = useThanksPolicyContext()
  if (!publicConfig.features.commerce || !context?.available) return null
  return (
    <KButton size="s" testID="thanks-button" accessibilityLabel={text('cta')} hitSlop={2} onPress={onPress}>
      <Icon name="heart" size={18} color={web.text1} />
      {text('cta')}
    </KButton>
  )
}
