import { useSingleParams } from '@/design/navigation/useSingleParams'
import { lazyPage } from '@/shell/lazyPage'

const WatchVideoScreen = lazyPage(pages => pages.WatchVideoScreen)

export default function WatchVideoRoute() {
  const { id = '', work = '' } = useSingleParams()
  return <WatchVideoScreen id={id} slug={work} />
}
