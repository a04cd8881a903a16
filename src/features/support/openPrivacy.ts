import { goTo } from '@/design/navigation/goTo'

/** The app's own page, which is there without a website and without a browser. */
export const openPrivacy = () => goTo('/legal')
