import { goTo } from '@/design/navigation/goTo'

/** Opens the app's own page, which needs neither the website nor a browser. */
export const openPrivacy = () => goTo('/legal')
