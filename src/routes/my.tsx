import { DetailConsumerNavigation } from '@/frame/DetailConsumerNavigation'
import { laterPage } from '@/shell/laterPage'

const MyScreen = laterPage(pages => pages.MyScreen)

export default function MyRoute() {
  return (
    <>
      <MyScreen />
      <DetailConsumerNavigation />
    </>
  )
}
