import { useSingleParams } from '@/design/navigation/useSingleParams'
import { laterPage } from '@/shell/laterPage'

const AgeVerificationScreen = laterPage(pages => pages.AgeVerificationScreen)

export default function VerifyAgeRoute() {
  const { next, intent } = useSingleParams()
  return <AgeVerificationScreen next={next} intent={intent} />
}
