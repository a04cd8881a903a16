import { createContext, use } from 'react'
import type { HostInstance } from 'react-native'

type RevealField = (view: HostInstance | null) => void

/** The function that `useFieldReveal` returns. `Screen` provides it. */
export const FieldRevealProvider = createContext<RevealField>(() => {})

/** Returns a function that scrolls up to a field above the visible part of the page. */
export const useFieldReveal = () => use(FieldRevealProvider)
