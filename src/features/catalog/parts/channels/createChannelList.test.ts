import { ClientError } from '@/client/http/ClientError'
import type { PublicChannelPage } from '@/contract/catalog'
import { createChannelList } from './createChannelList'

interface Read {
  offset: number
  signal: AbortSignal
  answer: (page: PublicChannelPage) => void
  fail: (failure: unknown) => void
}

const page = (id: string, nextOffset: number | null): PublicChannelPage => ({
  items: [
    {
      id,
      slug: id,
      name: id,
      bio: '',
      imageUrl: null,
      followed: false,
      bannerUrl: null,
      followerCount: 0,
      workCount: 1,
      episodeCount: 0,
    },
  ],
  total: 2,
  nextOffset,
})

function openList() {
  const reads: Read[] = []
  const list = createChannelList('key', {
    read: (offset, signal) =>
      new Promise((answer, fail) => void reads.push({ offset, signal, answer, fail })),
    sentenceFor: String,
  })
  list.open()
  const settle = async (act: (read: Read) => void) => {
    const last = reads.at(-1)
    if (last) act(last)
    await new Promise(resolve => setImmediate(resolve))
    const { rows, loading, error } = list.state()
    return { rows: rows.map(({ id }) => id), loading, error }
  }
  return { list, reads, settle }
}

test('pages follow one another, and a second press while one is read changes nothing', async () => {
  const { list, reads, settle } = openList()
  await settle(read => read.answer(page('a', 20)))
  void list.more()
  void list.more()
  expect(reads.map(({ offset }) => offset)).toEqual([0, 20])
  expect(await settle(read => read.answer(page('b', null)))).toMatchObject({ rows: ['a', 'b'] })
})

test('beginning anew overtakes the read under way, whose answer comes to nothing', async () => {
  const { list, reads, settle } = openList()
  void list.refresh()
  expect(reads[0]?.signal.aborted).toBe(true)
  reads[0]?.answer(page('late', null))
  expect(await settle(() => {})).toEqual({ rows: [], loading: true, error: null })
  expect(await settle(read => read.answer(page('a', null)))).toMatchObject({ rows: ['a'], loading: false })
})

test('a failed page leaves the rows and is read again', async () => {
  const { list, reads, settle } = openList()
  await settle(read => read.answer(page('a', 20)))
  void list.more()
  expect(await settle(read => read.fail('Offline'))).toEqual({
    rows: ['a'],
    loading: false,
    error: 'Offline',
  })
  void list.reload()
  expect(reads.at(-1)?.offset).toBe(20)
})

test('a session that ended takes the rows with it, and the retry begins at the first page', async () => {
  const { list, reads, settle } = openList()
  await settle(read => read.answer(page('a', 20)))
  void list.more()
  const changed = new ClientError('SESSION_CHANGED', 'Changed', 409)
  expect(await settle(read => read.fail(changed))).toMatchObject({ rows: [], loading: false })
  void list.reload()
  expect(reads.at(-1)?.offset).toBe(0)
})
