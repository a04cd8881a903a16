import {
  setSupportPrefill,
  supportMessage,
  supportMissing,
  takeSupportPrefill,
  withOrderInSummary,
  type SupportPrefill,
} from './supportPrefill'

const prefill: SupportPrefill = {
  category: 'PURCHASE',
  orderId: 'A7',
  from: 'coins',
  subject: 'Please check my top-up',
  summary: ['Reference: 1', 'App: 1.2.3'],
}

test('the support screen gets only the latest prefilled request, only once, and only within a minute', () => {
  const later = { ...prefill, orderId: null }
  setSupportPrefill(prefill, 0)
  setSupportPrefill(later, 0)
  expect(takeSupportPrefill(60_000)).toBe(later)
  expect(takeSupportPrefill(60_000)).toBeNull()
  setSupportPrefill(prefill, 0)
  expect(takeSupportPrefill(60_001)).toBeNull()
})

test('a support message starts with the prefilled facts and the order number', () => {
  const moved = withOrderInSummary(prefill, 'Order')
  expect(moved?.orderId).toBeNull()
  expect(supportMessage(moved, ' help ')).toBe('Reference: 1\nApp: 1.2.3\nOrder A7\n\nhelp')
  expect(supportMessage(prefill, ' ')).toBe('Reference: 1\nApp: 1.2.3')
  expect(supportMessage(null, ' help ')).toBe('help')
})

test('a support request needs a message unless it is prefilled', () => {
  const request = { category: 'PURCHASE', subject: 'Top-up', message: ' ', prefilled: false }
  expect(supportMissing({ ...request, category: '', subject: '' })).toBe('category')
  expect(supportMissing({ ...request, subject: ' ' })).toBe('subject')
  expect(supportMissing(request)).toBe('message')
  expect(supportMissing({ ...request, prefilled: true })).toBeNull()
})
