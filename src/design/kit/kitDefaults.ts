export const KIT_PARTS = [
  'KButton',
  'KLinkButton',
  'KIconButton',
  'KChip',
  'KChips',
  'KBadge',
  'KAgeMark',
  'KTabs',
  'KTab',
  'KInput',
  'KTextarea',
  'KField',
  'KCheckbox',
  'KRadio',
  'KSwitch',
  'KSearchField',
  'KPage',
  'KAvatar',
  'KCard',
  'KSectionHead',
  'KSegmented',
  'KLabel',
  'KStatusMark',
  'KTextButton',
  'KMenu',
  'KListRow',
  'KSelect',
  'KThumb',
  'KProgress',
  'KMetaLine',
] as const

export type KitPart = (typeof KIT_PARTS)[number]

export const KIT_DEFAULTS = {
  KButton: { size: 'm', variant: 'tonal', loading: false },
  KLinkButton: { size: 'm', variant: 'tonal' },
  KIconButton: { size: 'm', variant: 'plain' },
  KChip: { pressed: false },
  KChips: { scroll: false },
  KBadge: { tone: 'plain' },
  KAgeMark: { placement: 'inline' },
  KTabs: { size: 'm', activation: 'auto' },
  KTab: { selected: false },
  KInput: { size: 'm' },
  KTextarea: { line: false },
  KSwitch: { showLabel: true, row: false },
  KPage: { width: 'page', bleed: false },
  KAvatar: { size: 32, tone: 'channel' },
  KCard: { pad: 'm', tone: 'surface1', outline: false },
  KSectionHead: { level: 2 },
  KSegmented: { variant: 'pill' },
  KStatusMark: { tone: 'brand' },
  KTextButton: { tone: 'quiet', size: 's' },
  KMenu: { variant: 'plain' },
  KSelect: { size: 'm' },
  KThumb: { size: 'm' },
} as const satisfies Partial<Record<KitPart, Readonly<Record<string, unknown>>>>

/** Up to this many options are shown as radio buttons. */
export const KSELECT_ROWS_MAX = 5
/** From this many options on, the sheet can be searched. */
export const KSELECT_SEARCH_MIN = 16

type KSelectShape = 'rows' | 'list' | 'search'

export function kSelectShape(count: number): KSelectShape {
  if (count <= KSELECT_ROWS_MAX) return 'rows'
  return count < KSELECT_SEARCH_MIN ? 'list' : 'search'
}
