import type { Href } from 'expo-router'

type Route = Readonly<{ pathname: string; params: Readonly<Record<string, string>> }>

/** Casts a path to the router's type. Rules return paths as plain strings, which typed routes don't accept. */
export const href = (path: string | Route) => path as Href
