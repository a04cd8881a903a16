import { useIsFocused } from 'expo-router'
import { createContext, use, useEffect, useEffectEvent, useId, useRef, useState, type ReactNode } from 'react'
import { useAdultVerification } from '@/client/reads'
import { useVorda } from '@/client/useVorda'

export type AgeVerificationStatus = ReturnType<typeof useAdultVerification>

interface Verification {
  /** True when an adults-only option is selected in a field, but the creator's age is not verified. */
  pending: boolean
  mark: (field: string, blocked: boolean) => void
  proof: AgeVerificationStatus | null
}

const VerificationContext = createContext<Verification>({ pending: false, mark: () => {}, proof: null })

/**
 * Loads whether the viewer's age is verified, and reloads this when the viewer returns from another page.
 * Unlike with `useOnRefocus`, returning from another app reloads nothing.
 */
function useVerificationStatus(enabled: boolean): AgeVerificationStatus {
  const status = useAdultVerification(enabled)
  const focused = useIsFocused()
  const hadFocusRef = useRef(false)
  const reload = useEffectEvent(() => void status.reload())
  useEffect(() => {
    if (focused && hadFocusRef.current) reload()
    if (focused) hadFocusRef.current = true
  }, [focused])
  return status
}

/** Keeps track of the fields whose adults-only choice can't be saved until the creator's age is verified. */
export function CreatorVerificationProvider({ children }: { children: ReactNode }) {
  const { viewer } = useVorda()
  const proof = useVerificationStatus(viewer !== null)
  const [blockedFields, setBlockedFields] = useState<ReadonlySet<string>>(new Set())

  // `mark` is in state, so it never changes. If each render created a new one, the effect that calls it would run
  // without end while a field is blocked.
  const [mark] = useState(
    () => (field: string, isBlocked: boolean) =>
      setBlockedFields(before => {
        if (before.has(field) === isBlocked) return before
        const after = new Set(before)
        if (isBlocked) after.add(field)
        else after.delete(field)
        return after
      }),
  )
  return (
    <VerificationContext value={{ pending: blockedFields.size > 0, mark, proof }}>
      {children}
    </VerificationContext>
  )
}

export const useCreatorVerificationPending = (): boolean => use(VerificationContext).pending

/**
 * Returns the state of a choice with adults-only values. Such a value is shown as selected at once, but
 * passed to `commit` only when the creator's age is verified.
 */
export function useCreatorAdultChoice<Value>(
  storedValue: Value,
  commit: (value: Value) => void,
  isAdult: (value: Value) => boolean,
) {
  const { viewer } = useVorda()
  const viewerId = viewer?.id ?? 'anonymous'
  const { mark, proof } = use(VerificationContext)
  // Without a `CreatorVerificationProvider` around it, the field loads the status itself.
  const ownStatus = useVerificationStatus(viewer !== null && proof === null)
  const status = proof ?? ownStatus
  const [pendingChoice, setPendingChoice] = useState<{ viewerId: string; value: Value } | null>(null)
  const [verifiedChoice, setVerifiedChoice] = useState<{ value: Value } | null>(null)

  // Ignores a choice that another viewer made.
  const choice = pendingChoice?.viewerId === viewerId ? pendingChoice : null
  const selected = choice ? choice.value : storedValue
  const verified = !status.error && status.data?.verified === true
  const blocked = isAdult(selected) && !verified

  const fieldId = useId()
  useEffect(() => {
    mark(fieldId, blocked)
    return () => mark(fieldId, false)
  }, [mark, fieldId, blocked])

  // After the verification, the selected value applies without another press. The effect below calls
  // `commit`, because React forbids updating other components during a render. It runs once for each
  // `verifiedChoice`, so that needs no reset.
  if (verified && choice) {
    setPendingChoice(null)
    setVerifiedChoice({ value: choice.value })
  }
  const commitLatest = useEffectEvent((value: Value) => commit(value))
  useEffect(() => {
    if (verifiedChoice) commitLatest(verifiedChoice.value)
  }, [verifiedChoice])

  function select(value: Value) {
    const needsVerification = isAdult(value) && !verified
    setPendingChoice(needsVerification ? { viewerId, value } : null)
    if (!needsVerification) commit(value)
  }
  return { selected, select, status, verified, blocked }
}
