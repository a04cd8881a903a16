import { provideMessages } from '@/copy/message'
import { purchaseDisplayTitle } from './episodeTitles'
import { primaryActionLabel, resumeTarget, shortsStart, workPrimaryTarget } from './playTarget'
import { resumePercentLabel, watchState } from './watchState'

/** An episode of 600 seconds. */
const episode = (
  number: number,
  progressSeconds = 0,
  state: 'FREE' | 'ENTITLED' | 'LOCKED' = 'FREE',
  reason: string | null = null,
) => ({ number, progressSeconds, durationSeconds: 600, access: { state, reason } })

test.each([
  [0, 600, 'unwatched', null],
  [2, 600, 'watching', null],
  [3, 600, 'watching', 'Resume 1%'],
  [566, 600, 'watching', 'Resume 94%'],
  [567, 600, 'watching', null],
  [598.9, 600, 'watching', null],
  [599, 600, 'completed', null],
  [5, 0, 'completed', null],
])(
  'after %s of %s seconds, an episode is "%s" and its label is "%s"',
  (progressSeconds, durationSeconds, state, label) => {
    expect(watchState({ progressSeconds, durationSeconds })).toBe(state)
    expect(resumePercentLabel({ progressSeconds, durationSeconds }, 'en')).toBe(label)
  },
)

test.each([
  [[episode(3, 9), episode(1, 600), episode(2, 9)], 'resume', 3],
  [[episode(1, 600), episode(2), episode(3, 600), episode(4)], 'continue', 4],
  [[episode(1, 600), episode(2), episode(3, 600)], 'continue', 2],
  [[episode(1, 600), episode(2, 0, 'LOCKED'), episode(3)], 'continue', 3],
  [[episode(1, 600), episode(2, 0, 'ENTITLED'), episode(3)], 'continue', 2],
  [[episode(0, 600), episode(1, 600), episode(2, 600)], 'again', 1],
  [[episode(0), episode(1)], 'start', 1],
  [[episode(0), episode(1, 0, 'LOCKED')], 'start', 0],
])(
  'with the episodes %j, the play button has the action "%s" and opens episode %s',
  (episodes, kind, number) => {
    expect(resumeTarget(episodes)).toMatchObject({ kind, episode: { number } })
  },
)

test('a work without playable episodes opens its first paid episode, its shorts or nothing', () => {
  const target = (
    episodes: ReturnType<typeof episode>[],
    purchaseAllowed = false,
    clip: string | null = null,
  ) => workPrimaryTarget({ episodes, access: { state: 'LOCKED', purchaseAllowed } }, clip)
  const locked = [episode(2, 0, 'LOCKED'), episode(0, 0, 'LOCKED'), episode(1, 0, 'LOCKED')]
  expect(target(locked, true)).toEqual({ kind: 'first', episode: locked[2] })
  expect(target(locked)).toBeNull()
  const adult = episode(1, 0, 'LOCKED', 'ADULT_VERIFICATION_REQUIRED')
  expect(target([adult])).toEqual({ kind: 'first', episode: adult })
  expect([target([], true, 'a short'), target([])]).toEqual([{ kind: 'clip', clip: 'a short' }, null])
})

test.each([
  ['resume', true, 'Resume Episode 2'],
  ['again', true, 'Watch again'],
  ['start', true, 'YouTube viewing details'],
  ['start', false, 'Watch Episode 2'],
  ['first', true, 'Watch Episode 2'],
] as const)(
  'with the action "%s" (YouTube episode: %s), the play button reads "%s"',
  (kind, isYouTube, label) => {
    expect(primaryActionLabel(kind, isYouTube, 'Episode 2', 'en')).toBe(label)
  },
)

test("writes an episode's name in lower case after a Spanish or Portuguese verb", () => {
  provideMessages('es', { 'workCreator.watchEpisode': 'Ver {episode}' })
  expect(primaryActionLabel('first', false, 'Episodio 2', 'es')).toBe('Ver episodio 2')
  expect(purchaseDisplayTitle({ episodeNumbers: [2], title: '' }, 'pt')).toBe('Alugar episódio 2')
})

test('shorts start with the first clip, or with the trailer when there is no clip', () => {
  const [trailer, clip, other] = [{ kind: 'TRAILER' }, { kind: 'CLIP' }, { kind: 'CLIP' }]
  expect(shortsStart([trailer, clip, other])).toBe(clip)
  expect(shortsStart([trailer])).toBe(trailer)
  expect([shortsStart([]), shortsStart(null)]).toEqual([null, null])
})
