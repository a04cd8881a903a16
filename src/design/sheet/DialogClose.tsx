import { Icon } from '../icons/Icon'
import { KIconButton, type KIconButtonProps } from '../kit/KIconButton'
import { kit, web } from '../theme'

interface DialogCloseProps extends Pick<
  KIconButtonProps,
  'label' | 'disabled' | 'layout' | 'variant' | 'testID'
> {
  onClose: () => void
}

export const DialogClose = ({ onClose, ...rest }: DialogCloseProps) => (
  <KIconButton {...rest} onPress={() => onClose()}>
    <Icon name="close" size={kit.ibtnIcon} color={web.text1} />
  </KIconButton>
)
