import { KButton, type KButtonProps } from '@/design/kit/KButton'

interface UpdateButtonProps extends Pick<
  KButtonProps,
  'children' | 'disabled' | 'layout' | 'onPress' | 'testID'
> {
  secondary?: boolean
}

export const UpdateButton = ({ secondary = false, ...rest }: UpdateButtonProps) => (
  <KButton {...rest} size="l" variant={secondary ? 'tonal' : 'primary'} />
)
