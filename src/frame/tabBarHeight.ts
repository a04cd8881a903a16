import { appNavigation } from '@/design/appStyles'

/** Space below a page's content for the floating tab bar. */
export const TAB_BAR_HEIGHT = appNavigation.floor
