import { fontWeightOf } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { KIT_DEFAULTS } from './kitDefaults'

const { textButton } = vordaTheme.component
const base = textButton.base.enabled
const strong = textButton['tone=strong'].enabled.label

export type TextButtonTone = 'quiet' | 'strong'
export type TextButtonSize = 's' | 'm'

const DEFAULTS = KIT_DEFAULTS.KTextButton

/** Returns the text style of a text button. Plain text in the same line uses it too. */
export function textButtonLabel(
  tone: TextButtonTone = DEFAULTS.tone,
  size: TextButtonSize = DEFAULTS.size,
  pressed = false,
) {
  const { fontSize, lineHeight } = size === 'm' ? textButton['size=m'].enabled.label : base.label
  const quietColor = pressed ? textButton.base.selected.label.color : base.label.color
  return {
    fontSize,
    lineHeight,
    fontWeight: fontWeightOf(tone === 'strong' ? strong.fontWeight : base.label.fontWeight),
    color: tone === 'strong' ? strong.color : quietColor,
    includeFontPadding: false,
  } as const
}

export const textButtonIcon = (tone: TextButtonTone = DEFAULTS.tone, pressed = false) => ({
  size: base.icon.size,
  color: textButtonLabel(tone, 's', pressed).color,
})

/** How far an icon is moved down to align with the button's text, as a fraction of the icon's size. */
export const TEXT_BUTTON_GLYPH_SHIFT = { reply: 0.01 } as const
