import { KButton, type KButtonProps } from '@/design/kit/KButton'

interface RewardButtonProps extends Pick<KButtonProps, 'testID' | 'onPress'> {
  label: string
  busy?: boolean
}

/** The main button on the page about the reward for the first sign-in. */
export const RewardButton = ({ label, busy = false, ...control }: RewardButtonProps) => (
  <KButton
    size="l"
    variant="primary"
    loading={busy}
    accessibilityState={{ disabled: busy, busy }}
    {...control}
  >
    {label}
  </KButton>
)
