import { Stack, useLocalSearchParams } from 'expo-router'
import type { ReactNode } from 'react'
import { web } from '@/design/theme'
import { StudioShell } from '@/features/studio/StudioShell'

/**
 * Wraps each page of the studio in its own `StudioShell`. One `StudioShell` around the whole `Stack` would
 * unmount it when the session ends, and the open page would be lost.
 */
function InShell({ children }: { children: ReactNode }) {
  const { channelId } = useLocalSearchParams<{ channelId: string }>()
  return <StudioShell channelId={channelId}>{children}</StudioShell>
}

const shell = ({ children }: { children: ReactNode }) => <InShell>{children}</InShell>

export default function StudioLayout() {
  return (
    <Stack
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: web.canvas } }}
      screenLayout={shell}
    />
  )
}
