import { createContext, use } from 'react'
import type { HostInstance } from 'react-native'

type RevealField = (view: HostInstance | null) => void

/** Only `Screen` sets it. */
export const FieldRevealProvider = createContext<RevealField>(() => {})

/** Gives the function that brings back a field that was scrolled out above. */
export const useFieldReveal = () => use(FieldRevealProvider)
