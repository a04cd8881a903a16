import type { Channel, StudioEntry } from '@/contract/channels'
import { myChannelOf } from './myChannel'

const channel = (id: string, role: Channel['role']) => ({ id, role }) as Channel
const channels = [channel('mine', 'OWNER'), channel('ours', 'EDITOR'), channel('watched', 'ANALYST')]
const answered = <Data>(data: Data | null) => ({ data, error: null, loading: false })
const waiting = { data: null, error: null, loading: true }
const entryOf = (channelId: string | null) => answered<StudioEntry>({ channelId, needsOnboarding: false })

test.each([
  ['the chosen channel', channels, entryOf('watched'), 'watched'],
  ['a choice that is gone', channels, entryOf('gone'), 'mine'],
  ['no choice', channels, entryOf(null), 'mine'],
  ['no channels', [], entryOf('mine'), undefined],
])('%s', (_, list, entry, current) => {
  expect(myChannelOf(answered(list), entry).current?.id).toBe(current)
})

test('only owners and editors are on the team', () => {
  expect([...myChannelOf(answered(channels), waiting).team]).toEqual(['mine', 'ours'])
})

test('it loads until the channels are there, and a failed read is no wait', () => {
  const failed = { data: null, error: 'No.', loading: false }
  expect(myChannelOf(waiting, waiting).loading).toBe(true)
  expect(myChannelOf(answered(channels), waiting).loading).toBe(false)
  expect(myChannelOf(failed, entryOf(null)).loading).toBe(false)
})
