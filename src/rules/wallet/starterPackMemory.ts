import { createStore } from '../createStore'

const MAX_VIEWERS = 10

/** The starter pack that each viewer chose last, by viewer id. */
const packByViewer = createStore<ReadonlyMap<string, string>>(new Map())

export const subscribeStarterPack = packByViewer.subscribe

export const rememberedStarterPack = (viewerId: string | null | undefined): string | null =>
  (viewerId && packByViewer.get().get(viewerId)) || null

export function rememberStarterPack(viewerId: string | null | undefined, packId: string): void {
  if (!viewerId || packByViewer.get().get(viewerId) === packId) return
  const all = new Map(packByViewer.get()).set(viewerId, packId)
  packByViewer.set(new Map([...all].slice(-MAX_VIEWERS)))
}
