import { attendanceArrival, attendanceCoversShortfall, resumePrice } from './attendanceArrival'

const locked = { state: 'LOCKED', priceCoins: 30 } as const
const resume = { title: 'Moonlight', access: locked }

test.each([
  [
    { target: { coins: 50, title: 'Episode 3' }, balance: 50 },
    { cta: 'continue-episode', label: 'Episode 3' },
  ],
  [
    { target: { coins: 50, title: null }, balance: 40 },
    { cta: 'back-to-episode', label: '', short: 10 },
  ],
  [
    { target: { coins: 0, title: null }, balance: 10, resume },
    { cta: 'resume-work', label: 'Moonlight', price: { kind: 'paid', coins: 30, short: 20 } },
  ],
  [
    { balance: 10, resume: { title: 'Moonlight' } },
    { cta: 'resume-work', label: 'Moonlight' },
  ],
  [{ target: null, balance: 10, resume: null }, { cta: 'find' }],
])('after a check-in with %j, the next step is %j', (arrival, step) => {
  expect(attendanceArrival(arrival)).toEqual(step)
})

test('the price of an episode is null if the episode cannot be bought, and "owned" if it was bought', () => {
  expect(resumePrice({ ...locked, purchaseAllowed: false }, 0)).toBeNull()
  expect(resumePrice({ state: 'COMING_SOON', priceCoins: 30 }, 0)).toBeNull()
  expect(resumePrice({ state: 'ENTITLED', priceCoins: 30 }, 0)).toEqual({ kind: 'owned' })
})

test("returns whether today's check-in covers the missing coins, or null when the viewer cannot check in", () => {
  const status = { claimedToday: false, todayCoins: 20 }
  expect([0, 20, 21].map(need => attendanceCoversShortfall(status, need))).toEqual([null, 'covers', 'short'])
  expect(attendanceCoversShortfall({ ...status, claimedToday: true }, 20)).toBeNull()
  expect(attendanceCoversShortfall({ ...status, eligible: false }, 20)).toBeNull()
})
