import { metaLine } from '@/copy/format'
import { shownCount } from '@/copy/labels'
import { Icon } from '@/design/icons/Icon'
import type { LayoutProps } from '@/design/kit/control'
import { KButton } from '@/design/kit/KButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { textButtonIcon } from '@/design/kit/textButtonLook'
import { kit, web } from '@/design/theme'

interface LikeToggleProps extends LayoutProps {
  liked: boolean
  count: number
  /** The accessibility label, which names what a press does. */
  label: string
  onPress: () => void
  look?: 'button' | 'text'
  testID?: string
}

export function LikeToggle({ liked, count, label, look = 'text', ...rest }: LikeToggleProps) {
  const countText = shownCount(count)
  const accessibilityLabel = metaLine([label, countText])
  if (look === 'button') {
    return (
      <KButton
        {...rest}
        size="s"
        accessibilityLabel={accessibilityLabel}
        accessibilityState={{ selected: liked }}
      >
        <Icon name="heart" filled={liked} size={kit.btn.s.icon} color={web.text1} />
        {countText}
      </KButton>
    )
  }
  return (
    <KTextButton {...rest} pressed={liked} accessibilityLabel={accessibilityLabel}>
      <Icon name="heart" filled={liked} {...textButtonIcon('quiet', liked)} />
      {countText}
    </KTextButton>
  )
}
