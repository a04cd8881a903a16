import { createContext, use, type ReactNode } from 'react'
import { publicConfig } from '@/client/config'
import { useThanksPolicy } from '@/client/reads'
import type { LoadResult } from '@/client/useRead'
import type { ThanksPolicy } from '@/contract/thanks'
import { availableThanksPolicy } from '@/rules/thanks/availableThanksPolicy'

export type ThanksPolicyLoadResult = LoadResult<ThanksPolicy | null>

interface ThanksPolicyContext {
  policy: ThanksPolicyLoadResult
  /** Whether Thanks can be sent at all. */
  available: boolean
}

const PolicyContext = createContext<ThanksPolicyContext | null>(null)

/** Returns the policy if Thanks can be sent now, otherwise null. */
export const currentThanksPolicy = ({ data, loading, error }: ThanksPolicyLoadResult) =>
  loading || error ? null : availableThanksPolicy(data)

export const thanksPolicyAvailable = (policy: ThanksPolicyLoadResult): boolean =>
  currentThanksPolicy(policy) !== null

/** Loads the Thanks policy once for all components inside. */
export function ThanksPolicyProvider({ children }: { children: ReactNode }) {
  const { commerce } = publicConfig.features
  const policy = useThanksPolicy(commerce)
  const available = commerce && thanksPolicyAvailable(policy)
  return <PolicyContext value={{ policy, available }}>{children}</PolicyContext>
}

/** Returns null outside `ThanksPolicyProvider`. */
export const useThanksPolicyContext = () => use(PolicyContext)
