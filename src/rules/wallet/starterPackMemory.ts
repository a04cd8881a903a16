import { createStore } from '../createStore'

const MAX_VIEWERS = 10

/** The pack that each viewer chose last, by viewer id. All screens that offer packs preselect it. */
const chosen = createStore<ReadonlyMap<string, string>>(new Map())

export const subscribeStarterPack = chosen.subscribe

export const rememberedStarterPack = (viewerId: string | null | undefined): string | null =>
  (viewerId && chosen.get().get(viewerId)) || null

export function rememberStarterPack(viewerId: string | null | undefined, packId: string): void {
  if (!viewerId || chosen.get().get(viewerId) === packId) return
  const all = new Map(chosen.get()).set(viewerId, packId)
  chosen.set(new Map([...all].slice(-MAX_VIEWERS)))
}
