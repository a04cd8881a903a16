import { beginNavigation, setTopPage } from './topPage'

test('two quick taps open a page only once, and it can be opened again right after it was closed', () => {
  setTopPage('/')
  expect(beginNavigation('/work/harbour', 0)).toBe(true)
  expect(beginNavigation('/work/harbour', 300)).toBe(false)
  setTopPage('/work/harbour?from=card')
  expect(beginNavigation('/work/harbour', 400)).toBe(false)
  setTopPage('/')
  expect(beginNavigation('/work/harbour', 500)).toBe(true)
})
