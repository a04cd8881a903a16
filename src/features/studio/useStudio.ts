import { createContext, use } from 'react'
import type { Channel } from '@/contract/channels'

interface Studio {
  channel: Channel
  reload: () => Promise<void>
}

export const StudioContext = createContext<Studio | null>(null)

/** Returns the channel whose studio is open. */
export function useStudio(): Studio {
  const studio = use(StudioContext)
  if (!studio) throw new Error('Studio channel unavailable')
  return studio
}
