import { attributionAppLinkQuery, attributionAppNudgeInput } from './attributionInputs'

test.each([
  ['/', true],
  ['/coins', true],
  ['/app-reward?from=mail', true],
  ['/work/a_b-1', true],
  ['/work/', false],
  ['/coins/buy', false],
  ['//example.com', false],
  ['https://example.com', false],
  ['/watch/1#end', false],
])('a link on the website may open %s in the app: %s', (to, accepted) => {
  expect(attributionAppLinkQuery.safeParse({ to }).success).toBe(accepted)
})

test.each([
  ['eligible', 'page', true],
  ['shown', 'toast', true],
  ['eligible', 'top', false],
  ['shown', 'page', false],
])(
  'the event "%s" for a prompt to open the app, with the position "%s", is accepted: %s',
  (kind, position, accepted) => {
    const nudge = { arm: 'nudge', kind, position, episodeId: null }
    expect(attributionAppNudgeInput.safeParse(nudge).success).toBe(accepted)
  },
)
