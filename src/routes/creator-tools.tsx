import { useSingleParams } from '@/design/navigation/useSingleParams'
import { laterPage } from '@/shell/laterPage'

const CreatorToolsScreen = laterPage(pages => pages.CreatorToolsScreen)

export default function CreatorToolsRoute() {
  const { path } = useSingleParams()
  return <CreatorToolsScreen path={path} />
}
