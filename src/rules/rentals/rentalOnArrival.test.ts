import { markRentIntent, markVerificationRentReturn, takeVerificationRentReturn } from './rentalIntents'
import { rentalOnArrival } from './rentalOnArrival'

const arriveAt = (episodeId: string, keepWatching: boolean, now: number, decidedId: string | null = null) =>
  rentalOnArrival({ episodeId, viewerId: 'mina', keepWatching, decidedId }, now)

test('coins are spent only on the episode to which the viewer has just tapped through', () => {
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

test('whoever confirms each rental sees the sheet once for an episode', () => {
  expect(arriveAt('a', false, 0)).toBe('sheet')
  expect(arriveAt('a', false, 0, 'a')).toBeNull()
})

test('after the age check the viewer always confirms, and no other viewer does it for them', () => {
  markVerificationRentReturn('a', 'mina', 0)
  expect(takeVerificationRentReturn('b', 'mina', 0)).toBe(false)
  markRentIntent('a', 0)
  expect(
    rentalOnArrival(
      {
        episodeId: 'a',
        viewerId: 'mina',
        keepWatching: true,
        decidedId: null,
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
