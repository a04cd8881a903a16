import { Stack, useLocalSearchParams } from 'expo-router'
import { web } from '@/design/theme'
import { StudioShell } from '@/features/studio/StudioShell'

export default function StudioLayout() {
  const { channelId } = useLocalSearchParams<{ channelId: string }>()
  return (
    <StudioShell channelId={channelId}>
      <Stack screenOptions={{ headerShown: false, contentStyle: { backgroundColor: web.canvas } }} />
    </StudioShell>
  )
}
