import { useSyncExternalStore } from 'react'
import { useVorda } from '@/client/useVorda'
import {
  rememberedStarterPack,
  rememberStarterPack,
  subscribeStarterPack,
} from '@/rules/wallet/starterPackMemory'

/** The pack that the viewer chose last on any page, and a function to choose another. No page uses it yet. */
export function useStarterPackSelection(): [string | null, (packId: string) => void] {
  const viewerId = useVorda().viewer?.id
  const chosenId = useSyncExternalStore(subscribeStarterPack, () => rememberedStarterPack(viewerId))
  return [chosenId, packId => rememberStarterPack(viewerId, packId)]
}
