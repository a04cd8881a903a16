import type { Channel, StudioEntry } from '@/contract/channels'
import { myChannelOf } from './myChannel'

const channel = (id: string, role: Channel['role']) => ({ id, role }) as Channel
const channels = [channel('mine', 'OWNER'), channel('ours', 'EDITOR'), channel('watched', 'ANALYST')]
const answered = <Data>(data: Data | null) => ({ data, error: null, loading: false })
const waiting = { data: null, error: null, loading: true }
const entryOf = (channelId: string | null) => answered<StudioEntry>({ channelId, needsOnboarding: false })

test.each([
  ['the chosen one', channels, entryOf('watched'), 'watched'],
  ['the first one when the chosen one is gone', channels, entryOf('gone'), 'mine'],
  ['the first one when none was chosen', channels, entryOf(null), 'mine'],
  ['missing when the viewer has no channels', [], entryOf('mine'), undefined],
])('the current channel is %s', (_, list, entry, current) => {
  expect(myChannelOf(answered(list), entry).current?.id).toBe(current)
})

test("owners and editors belong to a channel's team, but analysts don't", () => {
  expect([...myChannelOf(answered(channels), waiting).team]).toEqual(['mine', 'ours'])
})

test('the channels count as loading until they have loaded or the request has failed', () => {
  const failed = { data: null, error: 'No.', loading: false }
  expect(myChannelOf(waiting, waiting).loading).toBe(true)
  expect(myChannelOf(answered(channels), waiting).loading).toBe(false)
  expect(myChannelOf(failed, entryOf(null)).loading).toBe(false)
})
