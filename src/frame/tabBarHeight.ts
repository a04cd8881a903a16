import { appNavigation } from '@/design/appStyles'

/** What a page that scrolls keeps free below its content for the floating tab bar. */
export const TAB_BAR_HEIGHT = appNavigation.floor
