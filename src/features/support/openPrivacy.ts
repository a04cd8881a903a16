import { goTo } from '@/design/navigation/goTo'

/** Opens the privacy page of the app itself, which works without the website or a browser. */
export const openPrivacy = () => goTo('/legal')
