import { kit, theme, web, fontWeightOf } from './theme'
import { vordaTheme } from './vordaTheme'

const { component, dimension, fontSize, fontWeight, lineHeight, textStyle } = vordaTheme
const { regular, medium, bold } = fontWeight

const typeStyle = <Weight extends number>(step: keyof typeof fontSize, weight: Weight) => ({
  fontSize: fontSize[step],
  lineHeight: lineHeight[step],
  fontWeight: fontWeightOf(weight),
})

/** Text styles in the sizes of the type scale. Most screens use `appText`, which has other sizes. */
export const appType = {
  display: typeStyle('t9', bold),
  headline: typeStyle('t9', bold),
  channelName: typeStyle('t9', bold),
  watchTitle: typeStyle('t9', bold),
  title: typeStyle('t7', bold),
  subtitle: typeStyle('t6', bold),
  body: typeStyle('t5', regular),
  cardTitle: typeStyle('t5', bold),
  label: typeStyle('t4', medium),
  caption: typeStyle('t3', regular),
  micro: typeStyle('t3', bold),
  chip: typeStyle('t4', medium),
  button: typeStyle('t5', bold),
} as const

const textStyleOf = <Weight extends number>(style: { size: number; line: number; weight: Weight }) => ({
  fontSize: style.size,
  lineHeight: style.line,
  fontWeight: fontWeightOf(style.weight),
})

export const appText = {
  display: textStyleOf(textStyle.display),
  headline: textStyleOf(textStyle.headline),
  title: textStyleOf(textStyle.title),
  titleSm: textStyleOf(textStyle.titleSm),
  body: textStyleOf(textStyle.body),
  label: textStyleOf(textStyle.label),
  labelMedium: textStyleOf({ ...textStyle.label, weight: medium }),
  caption: textStyleOf(textStyle.caption),
  captionBold: textStyleOf({ ...textStyle.caption, weight: bold }),
} as const

export const appSpace = {
  gutter: dimension.spacingX['global-gutter'],
  section: theme.space[32],
  row: theme.space[22],
  headToCards: dimension.spacingY['title-to-content'],
  card: dimension.spacingX['between-cards'],
  caption: dimension.spacingY['between-text'],
  chip: theme.space[6],
  inset: dimension.spacingX['card-inset'],
  block: dimension.spacingY['component-default'],
  tight: theme.space[4],
} as const

/** The column that a page's content stays in, so that rows and buttons don't stretch across a tablet. */
export const appColumn = { width: '100%', maxWidth: 720, alignSelf: 'center' } as const

export const appRadius = kit.radius

export const appLine = { width: theme.borderWidth[1], color: web.line, strong: web.glassStrong } as const

const topBar = component.topNavigation.base.enabled
const bottomBar = component.bottomNavigation.base.enabled
const glyphInset = (topBar.root.targetSize - topBar.icon.size) / 2

/** Sizes of the header's buttons. `gap` is the space between their touch areas, not between their icons. */
export const appHeader = {
  target: topBar.root.targetSize,
  icon: topBar.icon.size,
  avatar: topBar.avatar.size,
  inset: glyphInset,
  gap: topBar.root.glyphGap - 2 * glyphInset,
  avatarTarget: topBar.avatar.size + 2 * glyphInset,
  fadeMs: topBar.root.fadeMs,
} as const

export const appSize = {
  header: 48,
  headerIcon: topBar.icon.size,
  headerIconBox: 36,
  avatar: topBar.avatar.size,
  chip: kit.chip.height,
  button: { s: kit.btn.s.height, m: kit.btn.m.height, l: kit.btn.l.height, card: 42 },
  iconButton: kit.ibtn,
  badge: kit.badge.height,
  tabBar: 50,
  tabIcon: bottomBar.icon.size,
  poster: 112,
  episode: 220,
  clip: 118,
  rankPoster: 100,
  /** Minimum width and height of a touch target. */
  target: 44,
} as const

const centredRow = { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' } as const

export const appChip = {
  box: {
    ...centredRow,
    minHeight: appSize.chip,
    paddingHorizontal: kit.chip.paddingX,
    borderRadius: appRadius.media,
    backgroundColor: kit.tonalBg,
    gap: appSpace.tight,
  },
  boxOn: { backgroundColor: kit.chip.onBg },
  text: { ...appType.chip, color: web.text1, fontSize: kit.chip.fontSize, fontWeight: kit.chip.weight },
  textOn: { color: kit.chip.onFg },
} as const

/**
 * Every button has a border, so that all tones have the same size. The border is transparent unless the tone
 * colours it.
 */
const buttonStyles = (size: (typeof kit.btn)['s' | 'm' | 'l']) => ({
  box: {
    ...centredRow,
    height: size.height,
    paddingHorizontal: size.paddingX,
    gap: size.gap,
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: 'transparent',
  },
  text: { fontSize: size.fontSize, fontWeight: kit.btn.weight },
})

export const appButton = {
  s: buttonStyles(kit.btn.s),
  m: buttonStyles(kit.btn.m),
  l: buttonStyles(kit.btn.l),
  primary: { backgroundColor: kit.primaryBg },
  primaryText: { color: kit.primaryFg },
  tonal: { backgroundColor: kit.tonalBg },
  tonalText: { color: web.text1 },
  brand: { backgroundColor: web.brand },
  brandText: { color: web.onBrand },
} as const

export const appBadge = {
  box: {
    minHeight: appSize.badge,
    paddingHorizontal: kit.badge.paddingX,
    borderRadius: appRadius.badge,
    justifyContent: 'center',
    alignSelf: 'flex-start',
  },
  text: { fontSize: kit.badge.fontSize, fontWeight: kit.badge.weight },
} as const

export const appInput = {
  box: {
    minHeight: kit.input.height,
    paddingHorizontal: kit.input.paddingX,
    borderRadius: kit.input.radius,
    borderWidth: kit.input.lineWidth,
    borderColor: kit.input.line,
    backgroundColor: kit.input.bg,
    color: kit.input.color,
    fontSize: kit.input.fontSize,
  },
  focus: { borderColor: kit.input.focusLine },
  /** A colour for `placeholderTextColor`, not a style. */
  placeholder: kit.input.placeholder,
} as const

/**
 * The badge that shows the viewer's access to an item. `free` is for free items, `coin` for items that cost
 * coins, and `plain` for all others.
 */
export const appAccess = {
  box: {
    ...centredRow,
    height: appSize.badge,
    paddingHorizontal: theme.space[8],
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    gap: appSpace.tight,
    flexShrink: 0,
  },
  free: { borderColor: 'rgba(93,201,138,0.55)' },
  freeText: { color: '#5DC98A' },
  coin: { borderColor: 'rgba(242,194,107,0.6)', backgroundColor: 'rgba(0,0,0,0.72)' },
  coinText: { color: web.text1 },
  plain: { borderColor: kit.glassLine },
  plainText: { color: web.text2 },
  text: { fontSize: kit.badge.fontSize, fontWeight: kit.badge.weight },
  /** The gold colour of coin icons and coin prices. */
  coinInk: '#F2C26B',
  coinMark: 13,
} as const

/** The floating tab bar. The `glass…` colours are for a blurred background, the others for a solid one. */
export const appNavigation = {
  height: appSize.tabBar,
  target: appSize.target,
  icon: appSize.tabIcon,
  inset: 2,
  gap: 2,
  bottom: 6,
  maxWidth: 400,
  /** Bottom padding of a tab screen, so that its content can scroll above the tab bar. */
  floor: 80,
  side: bottomBar.root.sideInset,
  background: web.tabBar,
  selected: web.glassStrong,
  idle: web.tabIdle,
  active: web.text1,
  glass: 'rgba(255,255,255,0.1)',
  glassLine: 'rgba(255,255,255,0.15)',
  glassSelected: 'rgba(0,0,0,0.2)',
  blur: 50,
  native: { ios: 49 },
} as const

export const guestLibrary = {
  container: { paddingHorizontal: theme.space[24], paddingTop: theme.space[48] },
  failure: { marginTop: -theme.space[24], marginBottom: theme.space[24] },
  label: {
    ...appText.caption,
    color: web.text2,
    fontWeight: fontWeightOf(medium),
    marginBottom: theme.space[14],
  },
  title: { ...appText.display, color: web.text1 },
  description: { ...appText.label, color: web.text2, marginTop: theme.space[12] },
  benefits: { marginTop: theme.space[28] },
  benefit: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[14],
    paddingVertical: theme.space[16],
    borderTopWidth: appLine.width,
    borderTopColor: appLine.color,
  },
  icon: {
    width: appSize.target,
    minHeight: appSize.target,
    borderRadius: appRadius.card,
    backgroundColor: web.glass,
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 0,
  },
  iconSize: 22,
  benefitCopy: { flex: 1, minWidth: 0 },
  benefitTitle: { ...appText.titleSm, color: web.text1 },
  benefitDescription: { ...appText.label, color: web.text2, marginTop: appSpace.tight },
  primary: { alignSelf: 'stretch', marginTop: theme.space[28] },
  quiet: {
    minHeight: appSize.button.l,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: theme.space[8],
  },
  quietText: { ...appText.label, color: web.text2, textAlign: 'center' },
  note: { ...appText.caption, color: web.text3, textAlign: 'center', marginTop: theme.space[10] },
} as const
