import { designTokens } from './designTokens'
import { vordaTheme } from './vordaTheme'

/** Returns the number of a token: 33.6 for '33.6px'. */
export const parsePoints = (token: string): number => Number.parseFloat(token)

/** Returns a font weight as a string, which text styles need. */
export const fontWeightOf = <Weight extends number>(weight: Weight) => String(weight) as `${Weight}`

function pointScale<Scale extends Readonly<Record<string | number, string>>>(scale: Scale) {
  const entries = Object.entries(scale).map(([key, token]) => [key, parsePoints(token)])
  return Object.freeze(Object.fromEntries(entries)) as { readonly [Key in keyof Scale]: number }
}

const { colors, typography } = designTokens
const { color, component, dimension } = vordaTheme
const { actionButton, badge, chip, iconButton, textInput } = component

const coinStyle = ({ fontSize, fontWeight }: (typeof typography)['coin-pack']) => ({
  size: parsePoints(fontSize),
  weight: fontWeight,
})

/** Sizes in points, text styles for coins and a few basic colours. */
export const theme = {
  fontSize: pointScale(designTokens.fontSize),
  space: pointScale(designTokens.space),
  borderWidth: pointScale(designTokens.borderWidth),
  radius: pointScale(designTokens.rounded),
  coinType: {
    balance: coinStyle(typography['coin-balance']),
    pack: coinStyle(typography['coin-pack']),
    price: coinStyle(typography['coin-price']),
  },
  background: colors.canvas,
  surface: '#1b1b1b',
  text: colors['text-primary'],
  muted: '#aaa',
  accent: colors.primary,
  border: colors['member-row-hover'],
  progress: colors.primary,
} as const

/** Colours by their role, the side margin of a screen and the gap of its poster grids. */
export const web = {
  scene: '#3EA6FF',
  canvas: color.bg['layer-basement'],
  surface1: color.bg['layer-default'],
  surface2: color.bg['layer-floating'],
  surface3: color.bg['layer-floating-pressed'],
  line: color.stroke['neutral-weak'],
  text1: color.fg.neutral,
  text2: color.fg['neutral-muted'],
  text3: color.fg['neutral-subtle'],
  text4: color.fg.disabled,
  brand: color.bg['brand-solid'],
  brandPress: color.bg['brand-solid-pressed'],
  brandText: color.fg.brand,
  brandSurface: '#2A1416',
  brandLine: '#8A1A20',
  onBrand: color.fg['on-brand-solid'],
  glass: color.bg['neutral-weak'],
  glassStrong: color.bg['neutral-muted'],
  scrim: color.bg.overlay,
  scrimHalf: color.bg['overlay-half'],
  header: 'rgba(0,0,0,0.86)',
  tabBar: 'rgba(21,21,21,0.96)',
  tabLine: 'rgba(255,255,255,0.11)',
  tabIdle: '#888888',
  avatar: colors['primary-hover'],
  gutter: dimension.spacingX['global-gutter'],
  gap: theme.space[10],
} as const

function buttonSize({ enabled }: (typeof actionButton)['size=s' | 'size=m' | 'size=l']) {
  const { minHeight, paddingX, gap } = enabled.root
  return { height: minHeight, fontSize: enabled.label.fontSize, paddingX, icon: enabled.icon.size, gap }
}

const solid = actionButton['variant=neutralSolid']
const weak = actionButton['variant=neutralWeak']
const glass = actionButton['variant=neutralGlass']
const field = textInput.base.enabled

/** Sizes and colours of buttons, chips, badges and inputs, corner radii, and gaps between blocks. */
export const kit = {
  btn: {
    s: buttonSize(actionButton['size=s']),
    m: buttonSize(actionButton['size=m']),
    l: buttonSize(actionButton['size=l']),
    weight: fontWeightOf(actionButton.base.enabled.label.fontWeight),
  },
  primaryBg: solid.enabled.root.color,
  primaryFg: solid.enabled.label.color,
  primaryHover: solid.hover.root.color,
  tonalBg: weak.enabled.root.color,
  tonalHover: weak.hover.root.color,
  glassBg: glass.enabled.root.color,
  glassLine: glass.enabled.root.strokeColor,
  ibtn: iconButton['size=m'].enabled.root.size,
  ibtnIcon: iconButton['size=m'].enabled.icon.size,
  ibtnS: iconButton['size=s'].enabled.root.size,
  ibtnSIcon: iconButton['size=s'].enabled.icon.size,
  ibtnL: iconButton['size=l'].enabled.root.size,
  chip: {
    height: chip.base.enabled.root.minHeight,
    fontSize: chip.base.enabled.label.fontSize,
    paddingX: chip.base.enabled.root.paddingX,
    gap: chip.base.enabled.root.groupGap,
    weight: fontWeightOf(chip.base.enabled.label.fontWeight),
    onBg: chip.base.selected.root.color,
    onFg: chip.base.selected.label.color,
  },
  badge: {
    height: badge.base.enabled.root.minHeight,
    fontSize: badge.base.enabled.label.fontSize,
    paddingX: badge.base.enabled.root.paddingX,
    weight: fontWeightOf(badge.base.enabled.label.fontWeight),
  },
  input: {
    height: field.root.minHeight,
    radius: field.root.cornerRadius,
    paddingX: field.root.paddingX,
    bg: field.root.color,
    line: field.root.strokeColor,
    lineWidth: field.root.strokeWidth,
    fontSize: field.label.fontSize,
    color: field.label.color,
    placeholder: field.placeholder.color,
    focusLine: textInput.base.focus.root.strokeColor,
  },
  radius: {
    pill: vordaTheme.radius.full,
    card: vordaTheme.radius.r3,
    media: vordaTheme.radius.r2,
    badge: vordaTheme.radius.r1,
  },
  sectionGap: dimension.spacingY['between-sections'],
  blockGap: dimension.spacingY['between-blocks'],
  cardGap: dimension.spacingY['between-cards'],
  afterTabs: dimension.spacingY['after-tabs'],
} as const
