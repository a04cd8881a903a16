import { createContext, use, type ReactNode } from 'react'
import { publicConfig } from '@/client/config'
import { useThanksPolicy } from '@/client/reads'
import type { Load } from '@/client/useRead'
import type { ThanksPolicy } from '@/contract/thanks'
import { availableThanksPolicy } from '@/rules/thanks/availableThanksPolicy'

export type ThanksPolicyLoad = Load<ThanksPolicy | null>

interface ThanksPolicyContext {
  policy: ThanksPolicyLoad
  /** Whether Thanks can be sent at all. */
  available: boolean
}

const PolicyContext = createContext<ThanksPolicyContext | null>(null)

/** The policy under which a Thanks can be sent now, or null. */
export const currentThanksPolicy = ({ data, loading, error }: ThanksPolicyLoad) =>
  loading || error ? null : availableThanksPolicy(data)

export const thanksPolicyAvailable = (policy: ThanksPolicyLoad): boolean =>
  currentThanksPolicy(policy) !== null

/** Reads the policy of Thanks once for everything inside it. */
export function ThanksPolicyProvider({ children }: { children: ReactNode }) {
  const { commerce } = publicConfig.features
  const policy = useThanksPolicy(commerce)
  const available = commerce && thanksPolicyAvailable(policy)
  return <PolicyContext value={{ policy, available }}>{children}</PolicyContext>
}

/** Null outside a provider. */
export const useThanksPolicyContext = () => use(PolicyContext)
