import type { UiLocale } from '@/copy/locales'
import type { SampleEpisode, SampleText } from '../content/types'
import type { Account, World } from '../world/createWorld'

/** The person for whom data is prepared. Texts, prices and access depend on their account and language. */
export interface Reader {
  world: World
  account: Account | null
  locale: UiLocale
  /** True when the app runs in a browser, not on a phone. */
  inBrowser?: boolean
}

export const textFor = ({ locale }: Reader, text: SampleText) => (locale === 'ko' ? text.ko : text.en)

const HOUR_MS = 3_600_000
const DAY_MS = 24 * HOUR_MS

const startHourOf = (world: World) => Math.floor(world.startedAt / HOUR_MS) * HOUR_MS

/**
 * Converts a sample date, in days since the start of the service, to a time in ms. The start is rounded down
 * to the full hour, so that episodes are released at 14:00, for example, and not at 14:23.
 */
export const sampleDayToMs = ({ world }: Pick<Reader, 'world'>, day: number) =>
  Math.round(startHourOf(world) + day * DAY_MS)

/** Converts a time in ms to a sample date, in days since the start of the service. */
export const msToSampleDay = (world: World, instant: number) => (instant - startHourOf(world)) / DAY_MS

export const isReleased = (reader: Reader, { releasedOn }: Pick<SampleEpisode, 'releasedOn'>) =>
  releasedOn !== null && sampleDayToMs(reader, releasedOn) <= reader.world.clock()

export const sampleDayToIso = (reader: Reader, day: number) =>
  new Date(sampleDayToMs(reader, day)).toISOString()

/**
 * Returns the URL of a media file. `file` is a sample file's path below media/, an upload's URL, or empty if
 * there is no file.
 */
export const mediaUrl = (file: string) => (!file || file.startsWith('/') ? file : `/media/${file}`)

/** Like `mediaUrl`, for pictures that may be missing. */
export const pictureUrl = (file: string | null) => file && mediaUrl(file)
