import { router } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const ClipsFeedScreen = lazyPage(pages => pages.ClipsFeedScreen, { video: true })

const goHome = () => router.navigate('/')

export default function ClipsTab() {
  return <ClipsFeedScreen onClose={goHome} />
}
