import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import type { PublicChannelVideo } from '@/contract/catalog'
import { openPage, currentPath } from '@/design/fixtures/openPage'
import { ChannelClips } from './ChannelClips'

jest.mock('@/client/api')

const clip = {
  id: 'c1',
  title: 'The last glass',
  workSlug: 'midnight-bar',
  workTitle: 'Midnight Bar',
  thumbnailUrl: '/glass.jpg',
} as PublicChannelVideo

test.each([
  [
    'for adults',
    { adult: true, ageLocked: true },
    'The last glass · Adults only · Midnight Bar',
    '/verify-age?next=%2Fclips%2Fmidnight-bar%3Fclip%3Dc1',
  ],
  ['for everyone', {}, 'The last glass · Midnight Bar', '/clips/midnight-bar?clip=c1'],
])('a short %s (%j) has the label "%s" and opens %s', async (_whom, marks, label, path) => {
  const Shorts = () => <ChannelClips channel={{ id: 'l', name: 'Lantern Row', canEdit: false }} />
  openPage('/', {
    pages: { index: Shorts, 'verify-age': () => null, 'clips/[slug]': () => null },
    answers: { '/videos': { items: [{ ...clip, ...marks }], nextOffset: null } },
  })
  fireEvent.press(await screen.findByLabelText(label))
  await waitFor(() => expect(currentPath()).toBe(path))
})
