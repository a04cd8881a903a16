import type { IconName } from '@/design/icons/Icon'

/** The route names of the tabs, in the order of the tab bar. */
export const TAB_NAMES = ['index', 'clips', 'library'] as const
export type TabName = (typeof TAB_NAMES)[number]

export const isTabName = (name: string): name is TabName => TAB_NAMES.some(tab => tab === name)

export const TAB_ICONS = {
  index: 'home',
  clips: 'shorts',
  library: 'library',
} as const satisfies Record<TabName, IconName>
