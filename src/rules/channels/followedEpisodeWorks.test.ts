import { followedEpisodeWorks } from './followedEpisodeWorks'

const work = (id: string, at?: string) => ({ id, latestEpisode: at ? { at } : null })

test('sorts works by their newest episode and leaves out those without one', async () => {
  const read = jest.fn(async () => ({
    works: [work('old', '2026-01-01T00:00:00Z'), work('none'), work('new', '2026-02-01T00:00:00Z')],
  }))
  const works = await followedEpisodeWorks(read, 'zh-Hant', new AbortController().signal)
  expect(works.map(({ id }) => id)).toEqual(['new', 'old'])
  expect(read).toHaveBeenCalledWith('/api/me/followed-episodes?locale=zh-Hant')
})

test('rejects when the request is aborted before its response arrives', async () => {
  const abort = new AbortController()
  const read = async () => {
    abort.abort()
    return { works: [work('new', '2026-02-01T00:00:00Z')] }
  }
  await expect(followedEpisodeWorks(read, 'en', abort.signal)).rejects.toThrow('Aborted')
})

test.each([null, {}, { works: Array.from({ length: 13 }, () => work('a')) }])(
  'refuses an invalid response',
  async answer => {
    const reading = followedEpisodeWorks(async () => answer, 'en', new AbortController().signal)
    await expect(reading).rejects.toThrow('Invalid followed episodes')
  },
)
