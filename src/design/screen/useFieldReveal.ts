import { createContext, use } from 'react'
import type { HostInstance } from 'react-native'

type RevealField = (view: HostInstance | null) => void

/** The function that `useFieldReveal` returns. `Screen` provides it. */
export const FieldRevealProvider = createContext<RevealField>(() => {})

/** Returns a function that scrolls the page up if the given field is above the visible part. */
export const useFieldReveal = () => use(FieldRevealProvider)
