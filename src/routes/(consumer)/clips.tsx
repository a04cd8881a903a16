import { router } from 'expo-router'
import { PendingScreen } from '@/shell/frame/PendingScreen'

const goHome = () => router.navigate('/')

export default function ClipsTab() {
  return <PendingScreen onClose={goHome} />
}
