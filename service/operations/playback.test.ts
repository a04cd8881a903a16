import { sampleId } from '../content/sampleId'
import { isUrlExpired } from '../records/playback'
import { seedAccount } from '../records/seedAccount'
import { createWorld } from '../world/createWorld'
import type { ScenarioName } from '../world/scenarios'
import { playbackHandlers } from './playback'

const ferry = (episode: number) => sampleId('episode', 'the-last-ferry-waits', episode)

const START = Date.UTC(2026, 0, 1)

function play(id: string, scenario: ScenarioName = 'fresh') {
  const world = createWorld(() => START)
  world.reset(scenario)
  const account = world.getOrCreateAccount({
    id: 'mina',
    email: 'mina@vorda.example',
    name: 'Mina',
    emailVerified: true,
    createdAt: new Date(START),
  })
  seedAccount(world, account)
  return playbackHandlers.playback?.({ world, account, locale: 'en', params: { id }, query: {}, body: {} })
}

test.each([
  ['FREE', ferry(1), 'fresh', true],
  ['LOCKED', ferry(4), 'fresh', false],
  ['ENTITLED', ferry(4), 'rented-episode', true],
  ['COMING_SOON', ferry(8), 'fresh', false],
  ['YOUTUBE', ferry(1), 'not-in-the-app', false],
  ['UNAVAILABLE', ferry(2), 'not-in-the-app', false],
  ['TBD', ferry(3), 'not-in-the-app', false],
] as const)(
  'sends a video only if the viewer may watch the episode (access: %s)',
  async (state, id, scenario, open) => {
    const playback = await play(id, scenario)
    expect(playback?.access.state).toBe(state)
    expect(playback?.source !== null).toBe(open)
  },
)

test('the URL of a video expires at the time given in expiresAt', async () => {
  const { source } = (await play(ferry(1), 'short-lived-addresses')) ?? {}
  const url = new URL(source?.url ?? '', 'http://localhost')
  const end = Date.parse(source?.expiresAt ?? '')
  expect(end).toBe(START + 15_000)
  expect([isUrlExpired(url, end - 1), isUrlExpired(url, end)]).toEqual([false, true])
})
