import { useSingleParams } from '@/design/navigation/useSingleParams'
import { lazyPage } from '@/shell/lazyPage'

const OffersScreen = lazyPage(pages => pages.OffersScreen)

export default function OffersRoute() {
  const { slug = '', episode } = useSingleParams()
  return <OffersScreen slug={slug} episodeId={episode ?? null} />
}
