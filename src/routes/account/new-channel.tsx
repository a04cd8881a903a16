import { useSingleParams } from '@/design/navigation/useSingleParams'
import { lazyPage } from '@/shell/lazyPage'

const NewChannelScreen = lazyPage(pages => pages.NewChannelScreen)

export default function NewChannelRoute() {
  const { additional } = useSingleParams()
  return <NewChannelScreen additional={additional === '1'} />
}
