import { createContext, use, useEffect, useSyncExternalStore, type ReactNode } from 'react'
import { forgetReads } from '@/client/load/forgetReads'
import { loadClient } from '@/client/load/loadClient'
import { urlOf } from '@/client/load/loadKey'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { StudioEntry } from '@/contract/channels'
import { appActivity } from '@/platform/appActivity'
import { myChannelOf, NO_CHANNEL, type MyChannel } from '@/rules/account/myChannel'
import { createStore } from '@/rules/createStore'

const MyChannelContext = createContext<MyChannel>(NO_CHANNEL)

const reloads = new Set<() => void>()

/** For whoever made, changed or chose a channel: every provider reads the viewer's channels again. */
export const notifyMyChannelChanged = () => [...reloads].forEach(reload => reload())

const ENTRY = '/api/beta/studio/entry'

/** The viewer who has chosen a channel without an answer. */
const doubt = createStore<string | null>(null)

/** The service may work as this channel or as the one before: neither passes for the chosen one until it has said which. */
export function doubtMyChannel(channelId: string, viewerId: string | null) {
  const isOther = (entry: unknown) => (entry as StudioEntry | undefined)?.channelId !== channelId
  forgetReads(loadClient, ({ queryKey, state }) => urlOf(queryKey) === ENTRY && isOther(state.data))
  doubt.set(viewerId)
}

/** The viewer's own channels, for every screen. */
export function MyChannelProvider({ children }: { children: ReactNode }) {
  const viewer = useVorda().viewer?.id ?? null
  const list = useRead<'managedChannels'>(viewer === null ? null : '/api/beta/channels', viewer)
  const entry = useRead<'studioEntry'>(viewer === null ? null : ENTRY, viewer)
  const inDoubt = useSyncExternalStore(doubt.subscribe, doubt.get) === viewer
  const isClear = inDoubt && entry.data !== null
  useEffect(() => {
    if (isClear) doubt.set(null)
  }, [isClear])
  const { reload: reloadList } = list
  const { reload: reloadEntry } = entry

  useEffect(() => {
    if (!viewer) return
    const reload = () => void Promise.all([reloadList(), reloadEntry()])
    reloads.add(reload)
    const stopListening = appActivity.onReturn(reload)
    return () => {
      reloads.delete(reload)
      stopListening()
    }
  }, [viewer, reloadList, reloadEntry])

  return (
    <MyChannelContext value={viewer ? myChannelOf(list, entry, inDoubt) : NO_CHANNEL}>
      {children}
    </MyChannelContext>
  )
}

export const useMyChannel = () => use(MyChannelContext)

/** Whether the viewer owns or edits the channel. */
export const useOnChannelTeam = (channelId: string | null | undefined) =>
  useMyChannel().team.has(channelId ?? '')
