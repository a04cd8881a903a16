import { isDeletionConfirmed, deletionDaysLeftLabel, deletionResult } from './accountDeletion'

test.each([
  [4 * 86_400_000 + 1, '5 days left'],
  [5 * 86_400_000, '5 days left'],
  [86_400_000, '1 day left'],
  [-1000, '1 day left'],
])('with %i ms left until the deletion, the label is "%s"', (left, label) => {
  const now = new Date('2026-05-08T12:00:00Z')
  expect(deletionDaysLeftLabel(new Date(now.getTime() + left).toISOString(), 'en', now)).toBe(label)
})

test('confirms a deletion only with a ticked box and the exact word DELETE', () => {
  expect(isDeletionConfirmed(true, 'DELETE')).toBe(true)
  expect([
    isDeletionConfirmed(false, 'DELETE'),
    isDeletionConfirmed(true, 'delete'),
    isDeletionConfirmed(true, ' DELETE'),
  ]).toEqual([false, false, false])
  expect(deletionResult({ status: 'PENDING', scheduledFor: null })).toEqual({ kind: 'scheduled', at: '' })
  expect(deletionResult({ status: 'ACTIVE', scheduledFor: null })).toBeNull()
})

test('shows no days left when the date is invalid', () => {
  expect(deletionDaysLeftLabel('soon', 'en')).toBe('')
})
