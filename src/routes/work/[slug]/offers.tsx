import { useSingleParams } from '@/design/navigation/useSingleParams'
import { laterPage } from '@/shell/laterPage'

const OffersScreen = laterPage(pages => pages.OffersScreen)

export default function OffersRoute() {
  const { slug = '', episode } = useSingleParams()
  return <OffersScreen slug={slug} episodeId={episode ?? null} />
}
