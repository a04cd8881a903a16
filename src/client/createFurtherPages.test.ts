import { createFurtherPages } from './createFurtherPages'

test('a page belongs to the scope it was read for; one read at a time holds back no other scope', async () => {
  const answers = new Map<string, (page: string) => void>()
  const pages = createFurtherPages(path => new Promise<string>(answer => answers.set(path, answer)))
  const shown = () => pages.get().kept.pages.map(({ page }) => page)
  pages.enter('top')
  const top = pages.more(20, 'top/20')
  void pages.more(20, 'top/20 again')
  pages.enter('newest')
  const newest = pages.more(20, 'newest/20')
  answers.get('newest/20')?.('N2')
  answers.get('top/20')?.('T2')
  await Promise.all([top, newest])
  expect([...answers.keys()]).toEqual(['top/20', 'newest/20'])
  expect(shown()).toEqual(['N2'])
})

test('pages that are read again keep their places, or stay as they were when one fails', async () => {
  let fails = false
  let round = 1
  const pages = createFurtherPages(async path => {
    if (fails && path === '40') throw new Error('away')
    return `${path}:${round}`
  })
  pages.enter('list')
  await pages.more(20, '20')
  await pages.more(40, '40')
  fails = true
  round = 2
  await pages.again(String)
  expect(pages.get().kept.pages.map(({ page }) => page)).toEqual(['20:1', '40:1'])
  fails = false
  await pages.again(String)
  expect(pages.get().kept.pages.map(({ page }) => page)).toEqual(['20:2', '40:2'])
  fails = true
  await pages.more(40, '40')
  expect(pages.get().status.failed).toBe(true)
})
