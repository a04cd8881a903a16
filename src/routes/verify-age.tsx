import { useLocalSearchParams } from 'expo-router'
import { AgeVerificationScreen } from '@/features/auth/screens/AgeVerificationScreen'

/** A parameter that is given twice counts for nothing. */
const single = (value: string | string[] | undefined) => (typeof value === 'string' ? value : undefined)

export default function VerifyAgeRoute() {
  const { next, intent } = useLocalSearchParams()
  return <AgeVerificationScreen next={single(next)} intent={single(intent)} />
}
