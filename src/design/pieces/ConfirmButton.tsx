import { useTapGuard } from '@/platform/tapGuard'
import { KButton, type KButtonProps } from '../kit/KButton'

interface ConfirmButtonProps extends KButtonProps {
  /** Asks at the first press; null where nothing has to be confirmed. */
  onAsk: (() => void) | null
  /** The question stands: the next press answers it. */
  asked: boolean
}

/** A button that becomes its own confirmation, which the second of two quick taps never is. */
export function ConfirmButton({ onAsk, asked, onPress, ...button }: ConfirmButtonProps) {
  useTapGuard(asked)
  return <KButton {...button} onPress={asked || !onAsk ? onPress : onAsk} />
}
