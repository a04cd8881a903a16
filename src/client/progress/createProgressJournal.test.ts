import { randomUUID } from 'node:crypto'
import { createMemoryFolder } from '@/platform/files/fake'
import { createProgressJournal } from './createProgressJournal'
import { progressFiles } from './progressFiles'
import { progressScope, PROGRESS_RETENTION_MS, type ProgressRecord } from './progressRecord'

const NOW = 1_800_000_000_000
const always = () => true

const scopeOf = (episodeId: string, userId = 'mina') =>
  progressScope('https://api.example', userId, { episodeId, mediaVersionId: 'cut' })

const record = (
  episodeId: string,
  seconds: number,
  change: Partial<ProgressRecord> = {},
): ProgressRecord => ({
  v: 1,
  scope: scopeOf(episodeId),
  seconds,
  baseRevision: 0,
  writeId: randomUUID(),
  mediaVersionId: 'cut',
  at: NOW,
  ...change,
})

function device(texts = new Map<string, string>()) {
  const folder = createMemoryFolder(texts)
  /** Opens the journal as after a restart of the app. */
  const start = () => createProgressJournal(progressFiles(folder), () => NOW, randomUUID)
  return { texts, folder, start, journal: start() }
}

test('the newest position of an episode survives restarts, and removing it also removes the older ones', async () => {
  const { texts, journal, start } = device()
  const other = record('other', 1)
  await journal.put(record('one', 10), always)
  await journal.put(other, always)
  const restarted = start()
  const newest = record('one', 20)
  await restarted.put(newest, always)

  expect(await restarted.read(scopeOf('one'))).toMatchObject({ seconds: 20 })
  expect(await restarted.listAccount('mina')).toMatchObject([{ seconds: 20 }, { seconds: 1 }])
  await restarted.remove(scopeOf('one'), newest.writeId)
  expect([...texts.values()].map(text => JSON.parse(text))).toMatchObject([{ writeId: other.writeId }])
})

test.each([
  ['invalid JSON', '{"v":1'],
  ['no content', ''],
  ['a record that is too old', JSON.stringify(record('one', 5, { at: NOW - PROGRESS_RETENTION_MS - 1 }))],
  ['a record from the future', JSON.stringify(record('one', 5, { at: NOW + 1 }))],
  ['a position of half a second', JSON.stringify(record('one', 5.5))],
  [
    'an earlier write for another version of the video',
    JSON.stringify(record('one', 5, { previous: { ...record('one', 4), mediaVersionId: 'other cut' } })),
  ],
])('a file with %s is deleted, and other positions are still found', async (_, text) => {
  const { texts, journal } = device()
  await journal.put(record('two', 7), always)
  texts.set(`progress-v1/${randomUUID()}.json`, text)
  texts.set('progress-v1/notes.json', text)

  expect(await journal.listAccount('mina')).toMatchObject([{ seconds: 7 }])
  expect(texts.size).toBe(2)
  expect(texts.get('progress-v1/notes.json')).toBe(text)
})

test('a position file that cannot be read for a while is kept, but does not replace a position stored after it', async () => {
  const { texts, folder, journal, start } = device()
  for (const second of [1, 2, 3]) await journal.put(record('one', second), always)
  const { read } = folder
  folder.read = () => Promise.reject(new Error('Too many open files'))
  const restarted = start()
  expect(await restarted.read(scopeOf('one'))).toBeNull()
  folder.read = read
  await restarted.put(record('one', 4), always)
  expect(await restarted.read(scopeOf('one'))).toMatchObject({ seconds: 4 })
  expect(texts.size).toBe(4)
})

test.each([
  ['before the write', 0],
  ['during the write', 1],
])('a position that is discarded %s leaves no file', async (_, answers) => {
  const { texts, journal } = device()
  let asked = 0
  await journal.put(record('one', 10), () => asked++ < answers)
  expect(texts.size).toBe(0)
})

test('a full journal first deletes positions that newer ones replace, then the oldest', async () => {
  const { texts, journal } = device()
  await journal.put(record('first', 1), always)
  for (let second = 0; second < 110; second += 1) await journal.put(record('long', second), always)
  expect(texts.size).toBe(100)
  expect(await journal.listAccount('mina')).toMatchObject([{ seconds: 109 }, { seconds: 1 }])

  for (let episode = 0; episode < 100; episode += 1) await journal.put(record(`e${episode}`, 2), always)
  expect(texts.size).toBe(100)
  expect(await journal.read(scopeOf('first'))).toBeNull()
  expect(await journal.read(scopeOf('e0'))).toMatchObject({ seconds: 2 })
})

test("clearing one viewer's positions keeps those of others, and a failed write does not block later ones", async () => {
  const { journal, folder } = device()
  const { write } = folder
  folder.write = () => Promise.reject(new Error('The disk is full'))
  const failed = journal.put(record('one', 1), always)
  await expect(failed).rejects.toThrow('The disk is full')
  folder.write = write

  await journal.put(record('one', 2), always)
  await journal.put(record('one', 3, { scope: scopeOf('one', 'jun') }), always)
  await journal.clearAccount('mina')
  expect(await journal.listAccount('mina')).toEqual([])
  expect(await journal.listAccount('jun')).toMatchObject([{ seconds: 3 }])
})
