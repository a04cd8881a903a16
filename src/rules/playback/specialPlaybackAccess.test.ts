import type { PublicWorkSpecial, PublicWorkVideo, WorkDetail } from '@/contract/works'
import { specialPlaybackAccess } from './specialPlaybackAccess'

const WORK: WorkDetail = JSON.parse('{"work":{"id":"w","rating":"12"},"episodes":[{"id":"e1"}]}')
const ADULT_WORK = { ...WORK, work: { ...WORK.work, rating: '19' } }
const special = (over: Partial<PublicWorkSpecial> = {}) =>
  ({ id: 'v', workId: 'w', kind: 'SPECIAL', streamUrl: '/v.mp4', ...over }) as PublicWorkSpecial
const video = (over: Partial<PublicWorkVideo> = {}) =>
  ({ id: 'v', workId: 'w', kind: 'TRAILER', streamUrl: '/v.mp4', ...over }) as PublicWorkVideo

interface Visit {
  id?: string
  slug?: string
  viewer?: string | null
  work?: WorkDetail
  specials?: PublicWorkSpecial[]
  videos?: PublicWorkVideo[]
  verified?: boolean
}

async function visit({ id = 'v', slug = 'ferry', viewer = 'me', ...found }: Visit) {
  const log: string[] = []
  const asked: string[] = []
  const answer = async <Data>(name: string, data: Data) => {
    asked.push(name)
    return data
  }
  const access = specialPlaybackAccess({
    id,
    slug,
    viewer,
    read: {
      workSlug: () => answer('slug', 'ferry'),
      work: () => answer('work', found.work ?? WORK),
      specials: () => answer('specials', found.specials ?? []),
      videos: () => answer('videos', found.videos ?? []),
      isVerified: () => answer('age', found.verified ?? false),
    },
    clear: () => log.push('clear'),
    loaded: shown => log.push(`play ${shown.id}`),
    failed: error => log.push(String(error)),
    episode: () => log.push('episode'),
  })
  access.foreground(true)
  access.focus(true)
  const settle = () => new Promise(resolve => setImmediate(resolve))
  await settle()
  return { access, log, asked, settle, last: log.at(-1) }
}

const UNAVAILABLE = 'Error: SPECIAL_UNAVAILABLE'
const AGE = 'Error: ADULT_VERIFICATION_REQUIRED'

test.each<[string, Visit, string]>([
  ['plays a special', { specials: [special()] }, 'play v'],
  ['plays a trailer', { videos: [video()] }, 'play v'],
  ['refuses a short', { videos: [video({ kind: 'CLIP' })] }, UNAVAILABLE],
  ['refuses a video of another work', { specials: [special({ workId: 'x' })] }, UNAVAILABLE],
  ['refuses a video without a URL', { specials: [special({ streamUrl: '' })] }, UNAVAILABLE],
  ['leaves an episode to the watch page', { id: 'e1' }, 'episode'],
  ['requires the age check for a locked video', { specials: [special({ ageLocked: true })] }, AGE],
  [
    'plays an unlocked video of a work for adults',
    { work: ADULT_WORK, specials: [special({ ageLocked: false })] },
    'play v',
  ],
  [
    'requires a guest to sign in and prove their age',
    { viewer: null, verified: true, work: ADULT_WORK, specials: [special()] },
    AGE,
  ],
  [
    'requires the age check from a viewer who has not proved their age',
    { work: ADULT_WORK, specials: [special()] },
    AGE,
  ],
  [
    'plays a video for adults when the viewer has proved their age',
    { verified: true, work: ADULT_WORK, specials: [special()] },
    'play v',
  ],
])('the page of a trailer or special %s', async (_, found, end) => {
  expect((await visit(found)).last).toBe(end)
})

test("loads the work's slug only when the link does not contain it", async () => {
  expect((await visit({ specials: [special()] })).asked).toEqual(['work', 'specials'])
  expect((await visit({ slug: '', specials: [special()] })).asked).toEqual(['slug', 'work', 'specials'])
})

test('removes the video when the viewer leaves the app, and loads it again when they return', async () => {
  const { access, log, settle } = await visit({ specials: [special()] })
  access.foreground(false)
  access.foreground(true)
  access.foreground(false)
  await settle()
  expect(log.at(-1)).toBe('clear')
  access.foreground(true)
  await settle()
  expect(log.at(-1)).toBe('play v')
  access.dispose()
  access.focus(true)
  await settle()
  expect(log.at(-1)).toBe('clear')
})
