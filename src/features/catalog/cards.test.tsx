import { fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import type { ReactElement } from 'react'
import { View } from 'react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { KProgress } from '@/design/kit/KProgress'
import { PictureView } from '@/platform/picture'
import { cardThumbnail } from '@/rules/catalog/cardThumbnail'
import { rankNumeralWidth } from '@/rules/catalog/rankNumeral'
import { ClipCard } from './ClipCard'
import { EpisodeCard } from './EpisodeCard'
import { unfinishedEpisode } from './fixtures/unfinishedEpisode'
import { catalogWork } from './fixtures/catalogWork'
import { workDetail } from './fixtures/workDetail'
import { LockCover } from './LockCover'
import { cardArtFor } from './openFromCard'
import { SpotlightCard } from './parts/home/SpotlightCard'
import { PosterCard, type PosterCardProps } from './PosterCard'
import { ResumeCard } from './ResumeCard'
import { TopCard } from './TopCard'

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))

const show = (card: ReactElement) => render(card, { wrapper: VordaTestProvider })
const pictures = () => screen.UNSAFE_queryAllByType(PictureView).map(({ props }) => props.sources[0].uri)
const texts = (...words: string[]) =>
  words.filter(word => screen.queryByText(word, { includeHiddenElements: true }))

const DAY_MS = 86_400_000
const episode = {
  id: 'e 9',
  number: 9,
  title: 'Low tide',
  thumbnailUrl: 'https://pictures.test/scene.webp',
  durationSeconds: 0,
  at: new Date(Date.now() - 2 * DAY_MS).toISOString(),
}
const recent = catalogWork({ latestEpisode: episode })

beforeEach(() => {
  jest.mocked(View.prototype.measureInWindow).mockImplementation(answer => answer(0, 0, 112, 168))
  jest.mocked(View.prototype.measure).mockImplementation(answer => answer(0, 0, 112, 168, 0, 0))
})

const MARKS = ['UP', '19', 'Exclusive', 'Cold Harbour', 'Moonwell', '10 episodes', '10 parts']
test.each<[string, PosterCardProps, string[]]>([
  ['with a new episode shows "UP"', { work: recent }, ['UP', 'Cold Harbour']],
  [
    'with a badge shows it instead of "UP"',
    { work: recent, badge: 'Exclusive' },
    ['Exclusive', 'Cold Harbour'],
  ],
  ['with `plain` shows no texts', { work: recent, plain: true, meta: '10 parts' }, []],
  [
    'with a `meta` text shows it under the title',
    { work: catalogWork(), meta: '10 parts' },
    ['Cold Harbour', '10 parts'],
  ],
  [
    'with an empty `meta` shows the channel and the number of episodes',
    { work: catalogWork(), meta: '' },
    ['Cold Harbour', 'Moonwell', '10 episodes'],
  ],
  [
    'of a work without episodes shows only the channel',
    { work: catalogWork({ episodeCount: 0 }), meta: '' },
    ['Cold Harbour', 'Moonwell'],
  ],
  [
    'for adults shows its age mark',
    { work: catalogWork({ rating: '19', ageLocked: false }) },
    ['19', 'Cold Harbour'],
  ],
])('a poster %s', (_, props, marks) => {
  show(<PosterCard {...props} />)
  expect(texts(...MARKS)).toEqual(marks)
})

test('only the poster of a work that the viewer may not watch yet has a lock', () => {
  show(<PosterCard work={catalogWork({ rating: '19', ageLocked: false })} />)
  expect(screen.UNSAFE_queryByType(LockCover)).toBeNull()
  screen.rerender(<PosterCard work={catalogWork({ rating: '19', ageLocked: true })} />)
  expect(screen.UNSAFE_getByType(LockCover)).toBeTruthy()
})

test('a pressed poster passes its picture to the opened page, and a poster without a picture passes none', () => {
  show(<PosterCard work={catalogWork()} />)
  fireEvent.press(screen.getByRole('button', { name: 'Cold Harbour' }))
  const params = { slug: 'harbour', zoom: 'poster' }
  expect(router.push).toHaveBeenLastCalledWith({ pathname: '/work/[slug]', params })
  expect(cardArtFor('other')).toBeNull()
  expect(cardArtFor('harbour')).toEqual({
    key: 'harbour',
    uri: 'https://pictures.test/poster.webp',
    cap: 'match',
    size: { width: 112, height: 168 },
  })

  screen.rerender(<PosterCard work={catalogWork({ slug: 'ferry', posterUrl: '', heroUrl: '' })} />)
  fireEvent.press(screen.getByRole('button'))
  expect([cardArtFor('harbour'), cardArtFor('ferry')]).toEqual([null, null])
})

const item = { ...unfinishedEpisode, episodeTitle: '', episodeNumber: null, seconds: 90 }

test.each([
  [{}, 'Behind the scenes', ['1:00']],
  [{ episodeNumber: 3, durationSeconds: 0 }, 'Episode 3', []],
])('a resume card with the fields %p is labelled "%s" and resumes the video', (changes, name, times) => {
  show(<ResumeCard row={{ ...item, ...changes }} />)
  fireEvent.press(screen.getByRole('button', { name: `Cold Harbour · ${name} · Continue watching` }))
  expect(router.push).toHaveBeenLastCalledWith('/watch/e9')
  expect(texts('1:00', '0:00')).toEqual(times)
})

test("a resume card shows the episode's progress and picture, but no picture once the work is age-locked", () => {
  const begun = { ...item, seconds: 15, episodeThumbnailUrl: 'https://pictures.test/scene.webp' }
  show(<ResumeCard row={begun} />)
  expect(screen.UNSAFE_getByType(KProgress).props.value).toBe(0.25)
  expect(pictures()).toEqual(['https://pictures.test/scene.webp'])
  screen.rerender(<ResumeCard row={{ ...begun, work: catalogWork({ ageLocked: true }) }} />)
  expect(pictures()).toEqual([])
})

test('an age-locked episode shows its blurred picture, or else the picture of its work', () => {
  show(<EpisodeCard work={recent} episode={{ ...episode, ageLocked: true }} />)
  expect(pictures()).toEqual(['https://pictures.test/hero.webp'])
  expect(screen.getByText('Low tide')).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: 'Cold Harbour · Low tide' }))
  expect(router.push).toHaveBeenLastCalledWith('/watch/e%209')

  const pictured = { thumbnailUrl: 'plain', blurredThumbnailUrl: 'blurred' }
  expect(cardThumbnail({ ...pictured, ageLocked: true }, 'work')).toBe('blurred')
  expect(cardThumbnail({ ...pictured, blurredThumbnailUrl: '' }, 'work')).toBe('plain')
})

test('the card of a short without a picture shows the title only once', () => {
  const work = catalogWork({ posterUrl: '', heroUrl: '' })
  show(<ClipCard clip={{ id: 'a/b c', title: 'Eleven seconds', thumbnailUrl: null, work }} />)
  expect(screen.getAllByText('Eleven seconds')).toHaveLength(1)
  jest.mocked(View.prototype.measureInWindow).mockImplementation(answer => answer(0, 0, 0, 0))
  fireEvent.press(screen.getByRole('button', { name: 'Eleven seconds · Cold Harbour' }))
  expect(router.push).toHaveBeenLastCalledWith('/clips/harbour?clip=a%2Fb%20c')
})

test('a pressed short opens the shorts of its series at this short', () => {
  show(<ClipCard clip={{ id: 's2', title: 'Eleven seconds', thumbnailUrl: null, work: catalogWork() }} />)
  fireEvent.press(screen.getByRole('button'))
  const params = expect.objectContaining({ slug: 'harbour', clip: 's2' })
  expect(router.push).toHaveBeenLastCalledWith({ pathname: '/clips/[slug]', params })
})

test("the button of the editors' pick plays the first episode, and its picture opens the work", () => {
  show(<SpotlightCard detail={workDetail(2)} eyebrow="PD's Pick" width={300} height={375} />)
  fireEvent.press(screen.getByText('Play episode 1'))
  expect(router.push).toHaveBeenLastCalledWith('/watch/e1')
  const [picture] = screen.getAllByRole('link', { name: 'Cold Harbour' })
  fireEvent.press(picture!)
  expect(router.push).toHaveBeenLastCalledWith('/work/harbour')
})

test('the screen reader label of a ranked poster contains its rank', () => {
  show(<TopCard rank={10} work={recent} />)
  screen.getByRole('button', { name: 'No. 10: Cold Harbour' })
  expect(texts('UP')).toEqual([])
  expect([1, 2, 7, 10].map(rankNumeralWidth)).toEqual([44, 57, 54, 90])
})
