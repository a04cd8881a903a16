import { pushResponsePath, pushTarget } from './pushTarget'

const ID = '7f1c1f60-5f0a-4f7e-9a51-0c2b8f3f9d11'
const SLUG = 'a'.repeat(200)

test.each([
  `/watch/${ID}`,
  `/watch/${ID}?comment=${ID}`,
  `/post/${ID}`,
  `/clips/${SLUG}?clip=${ID}&comment=${ID}`,
  '/work/%ED%95%9C_1.2',
  `/creator-center/${ID}/works/${ID}`,
])('a notification may open %s', path => {
  expect(pushTarget({ path })).toBe(path)
})

test.each([
  `/watch/${ID.toUpperCase()}`,
  `/watch/${ID.slice(1)}`,
  `/watch/${ID}/`,
  `/watch/${ID}\n`,
  `/watch/${ID}?comment=${ID}&x=1`,
  `/clips/a?comment=${ID}&clip=${ID}`,
  `/work/${SLUG}a`,
  `https://vorda.example/post/${ID}`,
  '/coins',
  [`/post/${ID}`],
  undefined,
])('a notification may not open %j', path => {
  expect(pushTarget({ path })).toBeNull()
})

test("the opt-out button opens the notification settings, other taps the notification's path", () => {
  expect(pushResponsePath('opt-out', null, 'opt-out')).toBe('/notifications?focus=promo')
  expect(pushResponsePath('default', { path: `/post/${ID}` }, 'opt-out')).toBe(`/post/${ID}`)
  expect(pushResponsePath('default', undefined, 'opt-out')).toBeNull()
})
