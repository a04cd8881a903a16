import { router } from 'expo-router'

/** Back to where the viewer came from, or home where the app was opened on this page. */
export const leavePage = (): void => (router.canGoBack() ? router.back() : router.replace('/'))
