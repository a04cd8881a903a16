import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/root/laterPage'

const AgeVerificationScreen = laterPage(pages => pages.AgeVerificationScreen)

/** A parameter that is given twice counts for nothing. */
const single = (value: string | string[] | undefined) => (typeof value === 'string' ? value : undefined)

export default function VerifyAgeRoute() {
  const { next, intent } = useLocalSearchParams()
  return <AgeVerificationScreen next={single(next)} intent={single(intent)} />
}
