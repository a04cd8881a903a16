const MAX_VIEWERS = 10

/** The pack that each viewer chose last, for all screens that offer packs. */
const chosen = new Map<string, string>()
const listeners = new Set<() => void>()

export function subscribeStarterPack(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const rememberedStarterPack = (viewerId: string | null | undefined): string | null =>
  (viewerId && chosen.get(viewerId)) || null

export function rememberStarterPack(viewerId: string | null | undefined, packId: string): void {
  if (!viewerId || chosen.get(viewerId) === packId) return
  chosen.set(viewerId, packId)
  const [oldest] = chosen.keys()
  if (chosen.size > MAX_VIEWERS && oldest !== undefined) chosen.delete(oldest)
  for (const listener of listeners) listener()
}
