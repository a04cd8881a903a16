import { Stack } from 'expo-router'
import { StatusBar } from 'react-native'
import { VordaProvider } from '@/client/VordaProvider'

const SCREENS = { headerShown: false, contentStyle: { backgroundColor: '#0F0F0F' } }

export function Layout() {
  return (
    <VordaProvider>
      <StatusBar barStyle="light-content" />
      <Stack screenOptions={SCREENS} />
    </VordaProvider>
  )
}
