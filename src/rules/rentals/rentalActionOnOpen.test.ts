import { markRentIntent, markVerificationRentReturn, takeVerificationRentReturn } from './rentalIntents'
import { rentalActionOnOpen } from './rentalActionOnOpen'

const arriveAt = (
  episodeId: string,
  keepWatching: boolean,
  now: number,
  handledEpisodeId: string | null = null,
) => rentalActionOnOpen({ episodeId, viewerId: 'mina', keepWatching, handledEpisodeId }, now)

test('spends coins only on the episode that the viewer has tapped in the last 30 seconds', () => {
  expect(arriveAt('a', true, 0)).toBeNull()
  markRentIntent('other', 0)
  markRentIntent('a', 0)
  expect(arriveAt('b', true, 30_000)).toBeNull()
  expect(arriveAt('a', true, 30_000)).toBe('rent')
  expect(arriveAt('a', true, 30_000)).toBeNull()

  markRentIntent('a', 0)
  expect(arriveAt('a', true, 30_001)).toBeNull()
  expect(arriveAt('a', true, 0)).toBeNull()

  markRentIntent('a', 10_000)
  expect(arriveAt('a', true, 0)).toBeNull()
})

test('without "Keep watching", opens the rental sheet by itself, but only once for each episode', () => {
  expect(arriveAt('a', false, 0)).toBe('sheet')
  expect(arriveAt('a', false, 0, 'a')).toBeNull()
})

test('opens the rental sheet after each age check, but not for another viewer', () => {
  markVerificationRentReturn('a', 'mina', 0)
  expect(takeVerificationRentReturn('b', 'mina', 0)).toBe(false)
  markRentIntent('a', 0)
  expect(
    rentalActionOnOpen(
      {
        episodeId: 'a',
        viewerId: 'mina',
        keepWatching: true,
        handledEpisodeId: null,
        reason: 'ADULT_VERIFICATION_REQUIRED',
      },
      0,
    ),
  ).toBeNull()
  expect(arriveAt('a', true, 0)).toBe('sheet')
  expect(arriveAt('a', true, 0)).toBeNull()

  markVerificationRentReturn('a', 'mina', 0)
  expect(takeVerificationRentReturn('a', 'joon', 0)).toBe(false)
  expect(arriveAt('a', true, 0)).toBeNull()
})
