import { createContext, use, useEffect, type ReactNode } from 'react'
import { updateCachedData } from '@/client/load/updateCachedData'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import { appActivity } from '@/platform/appActivity'
import { myChannelOf, NO_CHANNEL, addOrReplaceChannel, type MyChannel } from '@/rules/account/myChannel'

const MyChannelContext = createContext<MyChannel>(NO_CHANNEL)

const reloads = new Set<() => void>()

/** Reloads the viewer's channels. Call after creating, changing or selecting one. */
export const notifyMyChannelChanged = () => [...reloads].forEach(reload => reload())

/** Puts a changed channel into the cached list, so that the change shows before the list reloads. */
export function cacheMyChannel(savedChannel: Channel): Channel {
  updateCachedData(/^\/api\/beta\/channels$/, list =>
    addOrReplaceChannel(list as readonly Channel[], savedChannel),
  )
  return savedChannel
}

/** Loads the viewer's own channels and provides them to all screens. */
export function MyChannelProvider({ children }: { children: ReactNode }) {
  const viewerId = useVorda().viewer?.id ?? null
  const list = useRead<'managedChannels'>(viewerId === null ? null : '/api/beta/channels')
  const entry = useRead<'studioEntry'>(viewerId === null ? null : '/api/beta/studio/entry')
  const { reload: reloadList } = list
  const { reload: reloadEntry } = entry

  useEffect(() => {
    if (!viewerId) return
    const reload = () => void Promise.all([reloadList(), reloadEntry()])
    // `notifyMyChannelChanged` calls all functions in `reloads`.
    reloads.add(reload)
    const stopListening = appActivity.onForeground(reload)
    return () => {
      reloads.delete(reload)
      stopListening()
    }
  }, [viewerId, reloadList, reloadEntry])

  return (
    <MyChannelContext value={viewerId ? myChannelOf(list, entry) : NO_CHANNEL}>{children}</MyChannelContext>
  )
}

export const useMyChannel = () => use(MyChannelContext)

/** True when the viewer owns or edits the channel. */
export const useOnChannelTeam = (channelId: string | null | undefined) =>
  useMyChannel().team.has(channelId ?? '')
