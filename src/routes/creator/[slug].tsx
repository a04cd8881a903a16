import { useSingleParams } from '@/design/navigation/useSingleParams'
import { lazyPage } from '@/shell/lazyPage'

const ChannelScreen = lazyPage(pages => pages.ChannelScreen)

export default function ChannelRoute() {
  const { slug = '', tab } = useSingleParams()
  return <ChannelScreen slug={slug} feed={tab === 'feed'} />
}
