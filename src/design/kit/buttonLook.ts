import { appButton } from '../appStyles'
import { kit, theme, web } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { useLargeText } from '../useLargeText'
import { lowReach } from './control'

const { actionButton } = vordaTheme.component
const glass = actionButton['variant=neutralGlass'].enabled
const critical = actionButton['variant=criticalOutline'].enabled

/** A long label is cut off before it leads the button out of its container. */
const within = { maxWidth: '100%' } as const
const label = { flexShrink: 1, includeFontPadding: false, textAlign: 'center' } as const

export type ButtonSize = 's' | 'm' | 'l'

/** The spinner's measure and the touch area belong to the size as well. */
export const BUTTON_SIZES = {
  s: {
    box: { ...appButton.s.box, ...within },
    text: { ...appButton.s.text, ...label },
    spinner: actionButton['size=s'].enabled.progressCircle.size,
    reach: lowReach(kit.btn.s.height),
  },
  m: {
    box: { ...appButton.m.box, ...within },
    text: { ...appButton.m.text, ...label },
    spinner: actionButton['size=m'].enabled.progressCircle.size,
    reach: lowReach(kit.btn.m.height),
  },
  l: {
    box: { ...appButton.l.box, ...within },
    text: { ...appButton.l.text, ...label },
    spinner: actionButton['size=l'].enabled.progressCircle.size,
    reach: lowReach(kit.btn.l.height),
  },
} as const

/** With large text a button keeps less space at its sides and grows around a second line of its label. */
const roomy = ({ height, paddingX }: (typeof kit.btn)[ButtonSize]) => ({
  height: 'auto' as const,
  minHeight: height,
  paddingHorizontal: Math.round((paddingX * 2) / 3),
  paddingVertical: theme.space[4],
})
const ROOMY = { s: roomy(kit.btn.s), m: roomy(kit.btn.m), l: roomy(kit.btn.l) }

/** What the size of the phone's text changes in a button of some size. */
export function useButtonRoom(size: ButtonSize) {
  const large = useLargeText()
  return { room: large && ROOMY[size], lines: large ? 2 : 1 }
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
