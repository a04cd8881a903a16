import { studioTabOf } from './studioTabs'

test.each([
  ['/creator-center/c1', 'works'],
  ['/creator-center/c1/works/w1', 'works'],
  ['/creator-center/c1/audience', 'audience'],
  ['/creator-center/c2/community', 'works'],
])('the page %s belongs to the tab %s', (path, tab) => {
  expect(studioTabOf('/creator-center/c1', path)).toBe(tab)
})
