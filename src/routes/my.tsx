import { DetailConsumerNavigation } from '@/frame/DetailConsumerNavigation'
import { lazyPage } from '@/shell/lazyPage'

const MyScreen = lazyPage(pages => pages.MyScreen)

export default function MyRoute() {
  return (
    <>
      <MyScreen />
      <DetailConsumerNavigation />
    </>
  )
}
