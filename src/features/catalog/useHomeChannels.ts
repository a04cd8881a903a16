import { useEffect, useState, useSyncExternalStore } from 'react'
import { ask } from '@/client/ask'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { publicChannelsPath } from '@/rules/channels/channelPages'
import type { ChannelSort } from '@/rules/channels/channelSort'
import { createChannelList, type ChannelListState } from './parts/channels/createChannelList'

export interface HomeChannels extends ChannelListState {
  /** Begins anew with the first page. */
  refresh(): Promise<void>
  /** Reads the page last asked for once more. */
  reload(): Promise<void>
  /** Reads the next page. */
  more(): Promise<void>
}

/** The public channels, page by page. Another order, search, viewer or language is another list. */
export function useHomeChannels(sort: ChannelSort = 'FOLLOWERS', q?: string): HomeChannels {
  const { viewer, locale, ready } = useVorda()
  const expectedViewer = viewer?.id ?? null
  const key = [locale, expectedViewer ?? 'anonymous', sort, q ?? ''].join(':')

  const begin = () =>
    createChannelList(key, {
      read: (offset, signal) =>
        ask<'publicChannels'>(publicChannelsPath(locale, sort, offset, q), { expectedViewer, signal }),
      sentenceFor: failure => errorMessage(failure, locale),
    })
  const [opened, setOpened] = useState(begin)
  const list = opened.key === key ? opened : begin()
  if (list !== opened) setOpened(list)

  useEffect(() => {
    if (!ready) return
    list.open()
    return list.close
  }, [list, ready])

  const state = useSyncExternalStore(list.subscribe, list.state)
  return { ...state, refresh: list.refresh, reload: list.reload, more: list.more }
}
