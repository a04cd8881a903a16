import { keywordRows, curatedRows } from '../src/rules/catalog/keywordRows'
import { recentVideos } from '../src/rules/catalog/recentVideos'
import { shuffledRow } from '../src/rules/catalog/shuffledRow'
import { releasedFirst } from '../src/rules/catalog/workPicks'
import { genreLabel } from '../src/rules/catalog/genres'
import {
  keywordGroupOf,
  KEYWORD_GROUP_ORDER,
  KEYWORD_GROUPS,
  keywordLabel,
} from '../src/rules/keywords/keywords'
import { resolveSearchKeyword } from '../src/rules/keywords/keywordSearch'
import { watchOrder } from '../src/rules/episodes/watchOrder'
import { median, type Figure } from './figure'

const SERIES = 500
const ROUNDS = 41

const keywords = KEYWORD_GROUP_ORDER.flatMap(group => KEYWORD_GROUPS[group])

const today = new Date(2026, 0, 400)
const episodeOn = (day: number) => ({
  id: `e${day}`,
  number: 1,
  title: 'Episode 1',
  thumbnailUrl: '',
  durationSeconds: 90,
  at: new Date(2026, 0, day).toISOString(),
})

/** A catalog as the home page loads it, with five tags for each series. */
const works = Array.from({ length: SERIES }, (_, n) => ({
  id: `w${n}`,
  latestEpisode: n % 9 ? episodeOn(n) : null,
  nextEpisode: n % 3 ? null : episodeOn(n + 300),
  genres: ['Romance', 'drama'],
  tags: [0, 7, 13, 22, 31].map(step => keywords[(n + step) % keywords.length] ?? ''),
}))
const freeTags = Array.from({ length: SERIES }, (_, n) => `tag ${n}`)

const episodes = Array.from({ length: SERIES }, (_, n) => ({ id: `e${n}`, number: (n * 7) % SERIES }))
const specials = Array.from({ length: 50 }, (_, n) => ({
  afterEpisodeId: `e${n * 9}`,
  specialOrdinal: 50 - n,
}))

/** Returns the median duration of all rounds but the first ten, in which the engine optimizes the code. */
function milliseconds(work: () => unknown): number {
  const rounds = Array.from({ length: ROUNDS }, () => {
    const start = performance.now()
    work()
    return performance.now() - start
  })
  return median(rounds.slice(10))
}

/** Measures the functions that process the whole catalog at each keystroke or render. */
export async function rules(): Promise<Figure[]> {
  const figure = (name: string, work: () => unknown): Figure => ({
    name,
    value: milliseconds(work),
    unit: 'ms',
    limit: 1,
  })
  return [
    figure('search for a keyword', () => resolveSearchKeyword('Enemies to', 'en', freeTags)),
    figure('groups of all keywords', () => works.map(({ tags }) => tags.map(keywordGroupOf))),
    figure('labels of the cards of 500 series', () =>
      works.map(({ genres, tags }) => [
        ...genres.map(genre => genreLabel(genre, 'pt')),
        ...tags.slice(0, 3).map(tag => keywordLabel(tag, 'pt')),
      ]),
    ),
    figure('watch order of 500 episodes', () => watchOrder(episodes, specials)),
    figure('keyword shelves of the home screen', () => curatedRows(works)),
    figure('most frequent keywords', () => keywordRows(works, { minWorks: 1, maxRows: 9 })),
    figure('seeded order of a shelf of 500 series', () =>
      releasedFirst(shuffledRow(works, 7, '혐관'), today),
    ),
    figure('latest videos of 500 series', () => recentVideos(works)),
  ]
}
