import { useSingleParams } from '@/design/navigation/useSingleParams'
import { laterPage } from '@/shell/laterPage'

const NewChannelScreen = laterPage(pages => pages.NewChannelScreen)

export default function NewChannelRoute() {
  const { additional } = useSingleParams()
  return <NewChannelScreen additional={additional === '1'} />
}
