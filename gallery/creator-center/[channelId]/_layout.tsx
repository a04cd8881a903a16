import { Stack, useLocalSearchParams } from 'expo-router'
import type { ReactNode } from 'react'
import { web } from '@/design/theme'
import { StudioShell } from '@/features/studio/StudioShell'

/**
 * Wraps each page in its own `StudioShell`. A single one around the `Stack` would close the open page when
 * the session ends.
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
