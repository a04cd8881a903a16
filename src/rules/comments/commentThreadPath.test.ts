import { commentThreadOf, commentThreadPath } from './commentThreadPath'

test.each([
  [{ id: 'c', postId: 'p', episodeId: 'e' }, '/api/beta/channel-posts/p'],
  [{ id: 'c', episodeId: 'e/1', videoId: 'v' }, '/api/beta/episodes/e%2F1'],
  [{ id: 'c', episodeId: null, videoId: 'v' }, '/api/beta/clips/v'],
  [{ id: 'c', videoId: null }, '/api/beta/clips/c'],
])('the comment %o belongs to the thread %s', (comment, path) => {
  expect(commentThreadPath(commentThreadOf(comment))).toBe(path)
})
