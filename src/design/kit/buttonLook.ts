import { appButton } from '../appStyles'
import { kit, theme, web } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { useLargeText } from '../useLargeText'
import { verticalHitSlop } from './control'

const { actionButton } = vordaTheme.component
const glass = actionButton['variant=neutralGlass'].enabled
const critical = actionButton['variant=criticalOutline'].enabled

/** Keeps a button with a long label inside its container. */
const noOverflow = { maxWidth: '100%' } as const
const label = { flexShrink: 1, includeFontPadding: false, textAlign: 'center' } as const

export type ButtonSize = 's' | 'm' | 'l'

export const BUTTON_SIZES = {
  s: {
    box: { ...appButton.s.box, ...noOverflow },
    text: { ...appButton.s.text, ...label },
    spinner: actionButton['size=s'].enabled.progressCircle.size,
    hitSlop: verticalHitSlop(kit.btn.s.height),
  },
  m: {
    box: { ...appButton.m.box, ...noOverflow },
    text: { ...appButton.m.text, ...label },
    spinner: actionButton['size=m'].enabled.progressCircle.size,
    hitSlop: verticalHitSlop(kit.btn.m.height),
  },
  l: {
    box: { ...appButton.l.box, ...noOverflow },
    text: { ...appButton.l.text, ...label },
    spinner: actionButton['size=l'].enabled.progressCircle.size,
    hitSlop: verticalHitSlop(kit.btn.l.height),
  },
} as const

/** A longer label takes a second line, and the button grows with it. */
export const MAX_LABEL_LINES = 2

/** Returns the height and padding of a button. With large text, the side padding is smaller. */
export function useButtonPadding(size: ButtonSize) {
  const { height, paddingX } = kit.btn[size]
  return {
    height: 'auto',
    minHeight: height,
    paddingVertical: theme.space[4],
    paddingHorizontal: useLargeText() ? Math.round((paddingX * 2) / 3) : paddingX,
  } as const
}

export type ButtonVariant = 'primary' | 'brand' | 'tonal' | 'glass' | 'text' | 'danger'

export const BUTTON_VARIANTS = {
  primary: { box: appButton.primary, text: appButton.primaryText },
  brand: { box: appButton.brand, text: appButton.brandText },
  tonal: { box: appButton.tonal, text: appButton.tonalText },
  glass: { box: { backgroundColor: kit.glassBg, borderColor: kit.glassLine }, text: glass.label },
  text: { box: {}, text: { color: web.text2 } },
  danger: { box: { borderColor: critical.root.strokeColor }, text: critical.label },
} as const satisfies Record<ButtonVariant, object>
