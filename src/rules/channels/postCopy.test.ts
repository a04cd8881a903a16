import { postCopy } from './postCopy'

test("formats a post's labels, such as prices and counts, in the app's language", () => {
  const en = postCopy('en')
  expect([0, 1, 2000].map(en.morePosts)).toEqual(['0 more posts', '1 more post', '2,000 more posts'])
  expect(en.readForCoins(1)).toBe('Read for 1 coin')
  expect(en.commentsCount(0)).toBe('')
  expect(postCopy('ko').boughtFor(30)).toBe('30코인으로 구매했어요')
  expect(postCopy('fr').watchNamed('{n}')).toBe('Watch {n}')
})
