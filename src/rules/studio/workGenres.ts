import { STUDIO_GENRES } from '../catalog/genres'

/** Creators can add genres of their own. Viewers can choose such a genre once this many works have it. */
export const CREATOR_GENRE_MIN_WORKS = 3

const GENRE_LIMIT = 30
const GENRE_LENGTH_LIMIT = 80

const lowerCased = (genre: string) => genre.toLowerCase()

/** Returns the studio's genres, then the work's other genres, without duplicates. */
export const genreOptions = (genres: readonly string[]): string[] => [
  ...new Set([...STUDIO_GENRES, ...genres.map(genre => genre.trim()).filter(Boolean)]),
]

export const toggleGenre = (genres: readonly string[], genre: string): string[] =>
  genres.includes(genre) ? genres.filter(other => other !== genre) : [...genres, genre]

/**
 * Adds a genre that the creator has typed. If the studio or the work already has the genre with other capital
 * letters, the existing spelling is used.
 */
export function addGenre(genres: readonly string[], text: string): string[] {
  const typedGenre = text.trim().replace(/\s+/g, ' ').slice(0, GENRE_LENGTH_LIMIT)
  if (!typedGenre || genres.length >= GENRE_LIMIT) return [...genres]
  const genre =
    [...STUDIO_GENRES, ...genres].find(existing => lowerCased(existing) === lowerCased(typedGenre)) ??
    typedGenre
  return genres.includes(genre) ? [...genres] : [...genres, genre]
}

function withoutRepeats(genres: readonly string[]): string[] {
  const byLowerCase = new Map<string, string>()
  for (const genre of genres)
    if (genre.trim() && !byLowerCase.has(lowerCased(genre))) byLowerCase.set(lowerCased(genre), genre)
  return [...byLowerCase.values()]
}

/**
 * Returns the genres that viewers can choose: first the studio's genres in their fixed order, then other
 * genres that enough works have. Without `workCounts`, all other genres are returned.
 */
export function discoveryGenres(
  genres: readonly string[],
  workCounts?: Readonly<Record<string, number>>,
): string[] {
  const distinctGenres = withoutRepeats(genres)
  const studio = STUDIO_GENRES.flatMap(
    name => distinctGenres.find(genre => lowerCased(genre.trim()) === lowerCased(name)) ?? [],
  )
  const studioNames = new Set(studio.map(lowerCased))
  /** `hasOwn` is needed because creators can name a genre "constructor". */
  const worksWith = (genre: string) =>
    workCounts && Object.hasOwn(workCounts, genre) ? (workCounts[genre] ?? 0) : 0
  const others = distinctGenres.filter(
    genre =>
      !studioNames.has(lowerCased(genre)) && (!workCounts || worksWith(genre) >= CREATOR_GENRE_MIN_WORKS),
  )
  const { compare } = new Intl.Collator(['ko', 'en'], { sensitivity: 'base', numeric: true })
  return [...studio, ...others.sort(compare)]
}
