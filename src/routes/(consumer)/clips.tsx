import { router } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const ClipsFeedScreen = laterPage(pages => pages.ClipsFeedScreen, { video: true })

const goHome = () => router.navigate('/')

export default function ClipsTab() {
  return <ClipsFeedScreen onClose={goHome} />
}
