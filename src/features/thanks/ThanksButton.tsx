import { publicConfig } from '@/client/config'
import { useWords } from '@/client/useWords'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { web } from '@/design/theme'
import { THANKS_TEXTS } from '@/rules/thanks/thanksTexts'
import { useThanksPolicyContext } from './ThanksPolicyProvider'

/** The button that opens the Thanks dialog. Hidden when Thanks can't be sent. */
export function ThanksButton({ onPress }: { onPress: () => void }) {
  const say = useWords(THANKS_TEXTS)
  const context = useThanksPolicyContext()
  if (!publicConfig.features.commerce || !context?.available) return null
  return (
    <KButton size="s" testID="thanks-button" accessibilityLabel={say('cta')} hitSlop={2} onPress={onPress}>
      <Icon name="heart" size={18} color={web.text1} />
      {say('cta')}
    </KButton>
  )
}
