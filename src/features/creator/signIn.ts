import { goTo } from '@/design/navigation/goTo'

/** Opens the sign-in over the current page. */
export const signIn = () => goTo('/sign-in')
