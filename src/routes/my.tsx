import { DetailConsumerNavigation } from '@/shell/frame/DetailConsumerNavigation'
import { PendingScreen } from '@/shell/frame/PendingScreen'

export default function MyRoute() {
  return (
    <>
      <PendingScreen />
      <DetailConsumerNavigation />
    </>
  )
}
