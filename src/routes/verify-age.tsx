import { useSingleParams } from '@/design/navigation/useSingleParams'
import { lazyPage } from '@/shell/lazyPage'

const AgeVerificationScreen = lazyPage(pages => pages.AgeVerificationScreen)

export default function VerifyAgeRoute() {
  const { next, intent } = useSingleParams()
  return <AgeVerificationScreen next={next} intent={intent} />
}
