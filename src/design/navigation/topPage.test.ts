import { beginNavigation, setTopPage } from './topPage'

test('two quick taps open a page once, and after closing it can be opened again at once', () => {
  setTopPage('/')
  expect(beginNavigation('/work/harbour', 0)).toBe(true)
  expect(beginNavigation('/work/harbour', 300)).toBe(false)
  setTopPage('/work/harbour?from=card')
  expect(beginNavigation('/work/harbour', 400)).toBe(false)
  setTopPage('/')
  expect(beginNavigation('/work/harbour', 500)).toBe(true)
})
