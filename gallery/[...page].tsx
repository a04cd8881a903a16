import { usePathname } from 'expo-router'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { links } from '@/platform/links'

/**
 * Opens a page in the app instead of the gallery. `npm run gallery` serves both at the same port, the app at
 * 127.0.0.1.
 */
export const openInApp = (path: string) => void links.open(`http://127.0.0.1:${location.port}${path}`)

export default function AppPage() {
  const path = usePathname()
  return (
    <>
      <Copy>This page is one of the app’s.</Copy>
      <KButton onPress={() => openInApp(path)}>Open it in the app</KButton>
    </>
  )
}
