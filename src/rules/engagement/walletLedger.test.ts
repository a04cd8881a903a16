import { walletLedger } from './walletLedger'

test('lists bought and rewarded coins together, newest first', () => {
  const entry = (id: string, day: number) => ({
    id,
    kind: 'REWARD' as const,
    delta: 10,
    balanceAfter: 10,
    createdAt: `2026-05-0${day}T00:00:00.000Z`,
  })
  const ledger = walletLedger({
    entries: [entry('a', 1), entry('c', 2)],
    rewardEntries: [entry('b', 3), entry('d', 2)],
  })
  expect(ledger.map(({ id }) => id).join('')).toBe('bdca')
})
