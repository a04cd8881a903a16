import { usePathname } from 'expo-router'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { links } from '@/platform/links'

/** Opens a page in the app itself, which `npm run gallery` serves at the same port under another host name. */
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
