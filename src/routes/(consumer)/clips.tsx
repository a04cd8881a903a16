import { router } from 'expo-router'
import { ClipsFeedScreen } from '@/features/shorts/ClipsFeedScreen'

const goHome = () => router.navigate('/')

export default function ClipsTab() {
  return <ClipsFeedScreen onClose={goHome} />
}
