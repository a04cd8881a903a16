import { useSingleParams } from '@/design/navigation/useSingleParams'
import { laterPage } from '@/shell/laterPage'

const ChannelScreen = laterPage(pages => pages.ChannelScreen)

export default function ChannelRoute() {
  const { slug = '', tab } = useSingleParams()
  return <ChannelScreen slug={slug} feed={tab === 'feed'} />
}
