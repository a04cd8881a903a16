import type { Catalog } from '@/contract/catalog'
import {
  HOME_SNAPSHOT_MAX_AGE,
  homeSnapshotUse,
  keepHomeSnapshotFor,
  readHomeSnapshot,
  saveHomeSnapshot,
} from './homeSnapshot'

const PLACE = { origin: 'https://api.example', locale: 'en' }
const SAVED_AT = 1_000_000
const catalog: Catalog = {
  featured: null,
  rails: [],
  works: [],
  query: '',
  genres: [],
  total: 0,
  nextOffset: null,
}

function fileWith(text: string | null = null) {
  const file = {
    text,
    read: async () => file.text,
    write: async (next: string) => void (file.text = next),
    remove: async () => void (file.text = null),
  }
  return file
}

async function savedFile(viewer: string | null) {
  const file = fileWith()
  await saveHomeSnapshot(file, PLACE, viewer, catalog, SAVED_AT)
  return file
}

test.each([
  ['accepts a snapshot that was just saved', PLACE, 0, true],
  ['accepts a snapshot that is almost a day old', PLACE, HOME_SNAPSHOT_MAX_AGE - 1, true],
  ['refuses a snapshot that is a day old', PLACE, HOME_SNAPSHOT_MAX_AGE, false],
  ['refuses a snapshot when the clock was set back', PLACE, -1, false],
  ['refuses a snapshot in another language', { ...PLACE, locale: 'ko' }, 0, false],
  ['refuses a snapshot from another service', { ...PLACE, origin: 'https://other.example' }, 0, false],
])('the home screen %s', async (_, place, age, accepted) => {
  const snapshot = await readHomeSnapshot(await savedFile('v1'), place, SAVED_AT + age)
  expect(snapshot).toEqual(accepted ? { viewer: 'v1', data: catalog } : null)
})

test.each([
  null,
  '',
  'null',
  '{"v":1',
  JSON.stringify({ v: 2, ...PLACE, savedAt: SAVED_AT, data: catalog }),
  JSON.stringify({ v: 1, ...PLACE, savedAt: SAVED_AT, data: {} }),
  JSON.stringify({ v: 1, ...PLACE, data: catalog }),
])('returns no snapshot if the file contains %p', async text => {
  expect(await readHomeSnapshot(fileWith(text), PLACE, SAVED_AT)).toBeNull()
})

test("does not fail when the snapshot file can't be read, written or removed", async () => {
  const fail = () => Promise.reject(new Error('full'))
  const broken = { read: fail, write: fail, remove: fail }
  expect(await readHomeSnapshot(broken, PLACE)).toBeNull()
  await saveHomeSnapshot(broken, PLACE, null, catalog)
  await keepHomeSnapshotFor(broken, null)
})

test('removes a snapshot that was saved for another viewer', async () => {
  const keepsFor = async (file: ReturnType<typeof fileWith>, viewer: string | null) => {
    await keepHomeSnapshotFor(file, viewer)
    return file.text !== null
  }
  expect(await keepsFor(await savedFile('v1'), 'v1')).toBe(true)
  expect(await keepsFor(await savedFile('v1'), null)).toBe(false)
  expect(await keepsFor(await savedFile(null), null)).toBe(true)
  expect(await keepsFor(await savedFile(null), 'v1')).toBe(false)
  expect(await keepsFor(fileWith('broken'), null)).toBe(false)
})

test.each([
  ['shows the snapshot at the start', { ready: false, settled: false, viewer: null }, null, 'show'],
  ['shows the snapshot to the same viewer', { ready: true, settled: true, viewer: 'v1' }, null, 'show'],
  [
    'shows the snapshot to the same viewer without a network',
    { ready: true, settled: true, viewer: 'v1' },
    0,
    'show',
  ],
  ['hides the snapshot from another viewer', { ready: true, settled: true, viewer: null }, null, 'none'],
  [
    'hides the snapshot after the session was reset',
    { ready: false, settled: true, viewer: null },
    null,
    'none',
  ],
  [
    'deletes the snapshot when the service refuses to send a new catalog',
    { ready: true, settled: true, viewer: 'v1' },
    404,
    'drop',
  ],
])('the home screen %s', (_, session, status, use) => {
  expect(homeSnapshotUse({ viewer: 'v1', data: catalog }, { ...session, status })).toBe(use)
  expect(homeSnapshotUse(null, { ...session, status })).toBe('none')
})
