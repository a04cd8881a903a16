import type { ReactNode } from 'react'
import { KButton } from '@/design/kit/KButton'

interface VerificationActionProps {
  children: ReactNode
  onPress: () => void
  disabled?: boolean
  /** True for a less prominent button, such as one that leaves the verification. */
  quiet?: boolean
}

export const VerificationAction = ({
  children,
  onPress,
  disabled = false,
  quiet = false,
}: VerificationActionProps) => (
  <KButton
    size="l"
    variant={quiet ? 'text' : 'primary'}
    disabled={disabled}
    onPress={() => onPress()}
    layout={wholeWidth}
  >
    {children}
  </KButton>
)

const wholeWidth = { alignSelf: 'stretch' } as const
