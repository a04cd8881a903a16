import { ClientError } from '@/client/http/ClientError'
import { answerStatus } from '@/client/load/loadView'
import type { PublicChannelCard, PublicChannelPage } from '@/contract/catalog'
import { createStore } from '@/rules/createStore'
import { newestRecords } from '@/rules/newestRecords'

export interface ChannelListState {
  /** For whom and for what the list was read. */
  key: string
  rows: readonly PublicChannelCard[]
  /** The last page. */
  data: PublicChannelPage | null
  /** A page is due, also while the list is not yet open. */
  loading: boolean
  /** The sentence for the screen. */
  error: string | null
  status: number | null
}

interface ChannelListServices {
  read: (offset: number, signal: AbortSignal) => Promise<PublicChannelPage>
  sentenceFor: (failure: unknown) => string
}

/** After these the channels were read for somebody who is no longer there. */
const endsSession = (failure: unknown) =>
  [401, 403].includes(answerStatus(failure) ?? 0) ||
  (failure instanceof ClientError && failure.code === 'SESSION_CHANGED')

/** One list of channels, read page by page, with one read at a time. */
export function createChannelList(key: string, { read, sentenceFor }: ChannelListServices) {
  const store = createStore<ChannelListState>({
    key,
    rows: [],
    data: null,
    loading: true,
    error: null,
    status: null,
  })
  let request: AbortController | null = null
  let asked = 0

  const show = (change: Partial<ChannelListState>) => store.set({ ...store.get(), ...change })

  /** The first page always goes ahead; a further one waits for nobody and is dropped while another is read. */
  async function load(offset: number) {
    if (offset !== 0 && request) return
    request?.abort()
    const own = new AbortController()
    request = own
    asked = offset
    show({ loading: true, error: null })
    try {
      const data = await read(offset, own.signal)
      if (request !== own) return
      request = null
      const rows = newestRecords([...(offset === 0 ? [] : store.get().rows), ...data.items])
      show({ rows, data, loading: false, status: null })
    } catch (failure) {
      if (request !== own) return
      request = null
      if (endsSession(failure)) {
        /** What is left is an empty list, and that begins at its first page. */
        asked = 0
        show({ rows: [], data: null })
      }
      show({ loading: false, error: sentenceFor(failure), status: answerStatus(failure) })
    }
  }

  return {
    key,
    state: store.get,
    subscribe: store.subscribe,
    /** Reads the page that is due. */
    open: () => void (store.get().loading && load(asked)),
    close() {
      request?.abort()
      request = null
    },
    refresh: () => load(0),
    /** The page last asked for, once more. */
    reload: () => load(asked),
    async more() {
      const { data, loading } = store.get()
      const next = data?.nextOffset
      if (!loading && typeof next === 'number') await load(next)
    },
  }
}
