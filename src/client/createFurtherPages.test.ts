import { createFurtherPages } from './createFurtherPages'

test('a page belongs to the scope it was read for; one read at a time holds back no other scope', async () => {
  const answers = new Map<string, (page: string) => void>()
  const pages = createFurtherPages<string>()
  const read = (path: string) => () => new Promise<string>(answer => answers.set(path, answer))
  const shown = () => pages.get().kept.pages.map(({ page }) => page)
  pages.enter('top')
  const top = pages.more(20, read('top/20'))
  void pages.more(20, read('top/20 again'))
  pages.enter('newest')
  const newest = pages.more(20, read('newest/20'))
  answers.get('newest/20')?.('N2')
  answers.get('top/20')?.('T2')
  await Promise.all([top, newest])
  expect([...answers.keys()]).toEqual(['top/20', 'newest/20'])
  expect(shown()).toEqual(['N2'])

  pages.enter('top')
  void pages.more(20, read('top/20 anew'))
  pages.enter('newest')
  pages.enter('top')
  expect(pages.get().status.loading).toBe(false)
})

test('pages that are read again keep their places, or stay as they were when one fails', async () => {
  let fails = false
  let round = 1
  const pages = createFurtherPages<string>()
  const read = async (offset: number) => {
    if (fails && offset === 40) throw new Error('away')
    return `${offset}:${round}`
  }
  pages.enter('list')
  await pages.more(20, () => read(20))
  await pages.more(40, () => read(40))
  fails = true
  round = 2
  await pages.again(read)
  expect(pages.get().kept.pages.map(({ page }) => page)).toEqual(['20:1', '40:1'])
  fails = false
  await pages.again(read)
  expect(pages.get().kept.pages.map(({ page }) => page)).toEqual(['20:2', '40:2'])
  fails = true
  await pages.more(40, () => read(40))
  expect(pages.get().status.failure).toEqual(new Error('away'))
})
