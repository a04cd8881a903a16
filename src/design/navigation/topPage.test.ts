import { leadsElsewhere, pageOnTop } from './topPage'

test('two taps open one page, and a page that was left opens again at once', () => {
  pageOnTop('/')
  expect(leadsElsewhere('/work/harbour', 0)).toBe(true)
  expect(leadsElsewhere('/work/harbour', 300)).toBe(false)
  pageOnTop('/work/harbour?from=card')
  expect(leadsElsewhere('/work/harbour', 400)).toBe(false)
  pageOnTop('/')
  expect(leadsElsewhere('/work/harbour', 500)).toBe(true)
})
