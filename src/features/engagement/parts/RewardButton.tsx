import { KButton, type KButtonProps } from '@/design/kit/KButton'

interface RewardButtonProps extends Pick<KButtonProps, 'testID' | 'onPress'> {
  label: string
  busy?: boolean
}

/** What comes next on the page about the coins for the first sign-in. */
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
