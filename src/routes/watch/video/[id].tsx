import { useSingleParams } from '@/design/navigation/useSingleParams'
import { laterPage } from '@/shell/laterPage'

const WatchVideoScreen = laterPage(pages => pages.WatchVideoScreen)

export default function WatchVideoRoute() {
  const { id = '', work = '' } = useSingleParams()
  return <WatchVideoScreen id={id} slug={work} />
}
