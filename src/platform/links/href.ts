import type { Href } from 'expo-router'

/** Rules answer with addresses as text, which typed routes refuse: this is the one place that vouches for them. */
export const href = (path: string) => path as Href
