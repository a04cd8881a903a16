import { episodePromoTarget } from './episodeSharePath'
import { sharePathWithCode } from './sharePathWithCode'
import { findPromoLink, shareTargetPath, type ShareTarget } from './shareTargetPath'

const QUERY = '?utm_source=vorda_share&utm_medium=referral&utm_campaign=VRD_SHR&utm_content='

test.each([
  ['W0012', null, `${QUERY}W0012`],
  ['W0012', 3, `${QUERY}W0012-E03`],
  ['W0012', 0, `${QUERY}W0012`],
  ['CR0001', 3, `${QUERY}CR0001`],
  ['unreadable', 3, ''],
  [null, 3, ''],
])('the code %s and episode %s add the query "%s" to a shared path', (code, episode, query) => {
  expect(sharePathWithCode('/work/abc?x=1#top', code, episode)).toBe(`/work/abc${query}`)
})

const detail = {
  work: { slug: 'a b' },
  marketingCode: 'W0012',
  specials: [{ id: 'special' }],
  episodes: [
    { id: 'third', number: 3 },
    { id: 'trailer', number: 0 },
    { id: 'unreleased', number: -1 },
    { id: 'half', number: 1.5 },
    { id: 'late', number: 10_000 },
  ],
}

test.each([
  ['third', `/watch/third${QUERY}W0012-E03`, { episodeNumber: 3 }],
  ['special', `/watch/video/special${QUERY}W0012`, { videoId: 'special' }],
  ['trailer', `/watch/trailer${QUERY}W0012`, null],
  ['unreleased', `/watch/unreleased${QUERY}W0012`, null],
  ['half', `/watch/half${QUERY}W0012`, null],
  ['late', `/watch/late${QUERY}W0012`, null],
  ['un/known', `/watch/un%2Fknown${QUERY}W0012`, null],
])(
  'the share link of the episode "%s" is %s, and its promotion link points to %j',
  (episodeId, path, target) => {
    expect(shareTargetPath({ kind: 'episode', detail, episodeId })).toBe(path)
    expect(episodePromoTarget(detail, episodeId)).toEqual(target)
  },
)

test.each([
  [{ kind: 'channel', channel: { slug: 'me', marketingCode: 'CR0001' } }, `/creator/me${QUERY}CR0001`],
  [{ kind: 'work', detail: { ...detail, marketingCode: null } }, '/work/a%20b'],
  [{ kind: 'video', detail, videoId: 'third' }, `/watch/video/third${QUERY}W0012`],
  [{ kind: 'post', id: 'p1' }, '/posts/p1'],
] as [ShareTarget, string][])('%j is shared at %s', (target, path) => {
  expect(shareTargetPath(target)).toBe(path)
})

test('finds an existing promotion link by its work, source and target', () => {
  const link = (source: string, episodeNumber?: number | null, videoId?: string | null) => ({
    id: `${source} ${episodeNumber ?? videoId}`,
    workId: 'w1',
    source,
    episodeNumber,
    videoId,
    shortCode: '',
    locale: 'auto',
    workCode: '',
    creatorCode: '',
    params: {},
    url: '',
    shortUrl: '',
    createdAt: '',
    visits30d: 0,
    signups30d: 0,
  })
  const links = [link('x'), link('x', 2), link('youtube', 3, null), link('x', 3), link('x', null, 'v1')]
  expect(findPromoLink(links, 'w1', { episodeNumber: 3 }, 'x')?.id).toBe('x 3')
  expect(findPromoLink(links, 'w1', { videoId: 'v1' }, 'x')?.id).toBe('x v1')
  expect(findPromoLink(links, 'w2', { episodeNumber: 3 }, 'x')).toBeNull()
})
