import { useSingleParams } from '@/design/navigation/useSingleParams'
import { lazyPage } from '@/shell/lazyPage'

const CreatorToolsScreen = lazyPage(pages => pages.CreatorToolsScreen)

export default function CreatorToolsRoute() {
  const { path } = useSingleParams()
  return <CreatorToolsScreen path={path} />
}
