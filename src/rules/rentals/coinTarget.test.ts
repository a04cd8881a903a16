import { coinsHref, coinTarget, isOwnTitle } from './coinTarget'

const EPISODE = '7f1c1f60-5f0a-4f7e-9a51-0c2b8f3f9d11'

test('the link to the coins page passes on how many coins are needed, and what for', () => {
  const target = { coins: 120, title: 'You & Me? 100%', thanksEpisodeId: EPISODE }
  const address = new URL(coinsHref(target), 'https://vorda.example').searchParams
  expect(coinTarget(address.get('need'), address.get('title'), address.get('thanksEpisode'))).toEqual(target)
  expect(coinsHref({ coins: 0, title: 'You' })).toBe('/coins')
  expect(['You & Me? 100%', 'Your account is locked', undefined].map(isOwnTitle)).toEqual([
    true,
    false,
    false,
  ])
})

test.each(['0', '-5', '1.5', 'ten', '', '9007199254740992', undefined, ['120']])(
  'ignores %j as a number of needed coins',
  need => {
    expect(coinTarget(need, 'You', EPISODE)).toBeNull()
  },
)

test('shortens a long title without leaving half an emoji', () => {
  const target = coinTarget(' 120 ', ` ${'a'.repeat(199)}😀 `, 'episode')
  expect(target).toEqual({ coins: 120, title: 'a'.repeat(199) })
  expect(coinsHref(target)).toMatch(/^\/coins\?need=120&title=a{199}$/)
})
