import { router } from 'expo-router'

/** The app's own page, which is there without a website and without a browser. */
export const openPrivacy = () => router.push('/legal')
