import { DetailConsumerNavigation } from '@/shell/frame/DetailConsumerNavigation'
import { laterPage } from '@/shell/root/laterPage'

const MyScreen = laterPage(pages => pages.MyScreen)

export default function MyRoute() {
  return (
    <>
      <MyScreen />
      <DetailConsumerNavigation />
    </>
  )
}
