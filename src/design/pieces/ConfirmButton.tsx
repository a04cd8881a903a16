import { useTapGuard } from '@/platform/tapGuard'
import { KButton, type KButtonProps } from '../kit/KButton'

interface ConfirmButtonProps extends KButtonProps {
  /** Called by the first press, to ask for confirmation. Null when none is needed. */
  onAsk: (() => void) | null
  /** True once the first press has asked for confirmation. The next press then calls `onPress`. */
  asked: boolean
}

/** A button that has to be pressed again to confirm. A quick double tap does not confirm. */
export function ConfirmButton({ onAsk, asked, onPress, ...button }: ConfirmButtonProps) {
  useTapGuard(asked)
  return <KButton {...button} onPress={asked || !onAsk ? onPress : onAsk} />
}
