import {
  PREPARATION_IDLE,
  preparationLeft,
  preparationStep,
  type StorePreparationState,
} from './billingPreparation'

const ready: StorePreparationState = {
  enabled: true,
  connected: true,
  packsLoaded: true,
  accountLoaded: true,
  accountFailed: false,
  priced: true,
  timedOut: false,
  origin: 'coins',
}

/** Passes the inputs to `preparationStep`, 1000 ms apart, and returns its reports. */
function reportsOf(...inputs: Partial<StorePreparationState>[]) {
  let track = PREPARATION_IDLE
  const reports = inputs.map((input, index) => {
    const step = preparationStep(track, { ...ready, ...input }, index * 1000)
    track = step.track
    return step.report
  })
  return { reports, track }
}

test('reports nothing when the store becomes ready in time', () => {
  expect(reportsOf({ connected: false }, { packsLoaded: false }, {}, {}).reports).toEqual([
    null,
    null,
    null,
    null,
  ])
})

test('reports that the store is not ready in time, and later that it has become ready', () => {
  const { reports } = reportsOf({ priced: false }, { priced: false, timedOut: true }, { priced: false }, {})
  expect(reports).toMatchObject([
    null,
    { shows: true, input: { result: 'unresolved', durationMs: 1000, preparationMissing: ['products'] } },
    null,
    { shows: false, input: { result: 'success_observed', durationMs: 3000, preparationMissing: [] } },
  ])
})

test('shows the problem at once when the service refuses the account', () => {
  const refused = { accountLoaded: false, accountFailed: true, accountStatus: 401 }
  expect(reportsOf(refused, refused, {}).reports).toMatchObject([
    { shows: true, input: { stage: 'account', serverCode: 'AUTH_REQUIRED' } },
    null,
    { shows: true, input: { stage: 'prepare', result: 'success_observed', serverCode: null } },
  ])
})

test('records a cancelled preparation if the viewer leaves before the store is ready, but not if they leave later', () => {
  const waiting = { ...ready, accountLoaded: false }
  const cancelled = { result: 'cancelled', preparationMissing: ['account'], durationMs: 500 }
  expect(preparationLeft(reportsOf(waiting).track, waiting, 500)).toMatchObject(cancelled)
  expect(preparationLeft(reportsOf({}).track, ready, 500)).toBeNull()
  expect(reportsOf(waiting, { ...waiting, enabled: false }).reports[1]).toMatchObject({
    shows: false,
    input: { ...cancelled, durationMs: 1000 },
  })
})
