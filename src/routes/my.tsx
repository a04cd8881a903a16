import { MyScreen } from '@/features/account/screens/MyScreen'
import { DetailConsumerNavigation } from '@/shell/frame/DetailConsumerNavigation'

export default function MyRoute() {
  return (
    <>
      <MyScreen />
      <DetailConsumerNavigation />
    </>
  )
}
