import type { Href } from 'expo-router'

type Route = Readonly<{ pathname: string; params: Readonly<Record<string, string>> }>

/** Rules answer with addresses as text, which typed routes refuse: this is the one place that vouches for them. */
export const href = (path: string | Route) => path as Href
