import type { UiLocale } from '@/copy/locales'
import type { SampleText } from '../content/types'
import type { Account, World } from '../world/createWorld'

/** For whom a record is written: what it says depends on the person, their language and the moment. */
export interface Reader {
  world: World
  account: Account | null
  locale: UiLocale
  /** The app runs in a browser, not on a phone. */
  inBrowser?: boolean
}

export const textFor = ({ locale }: Reader, text: SampleText) => (locale === 'ko' ? text.ko : text.en)

const HOUR = 3_600_000
const DAY = 24 * HOUR

const firstInstant = (world: World) => Math.floor(world.startedAt / HOUR) * HOUR

/** The instant of a sample date. Whole days fall on a round hour. */
export const instantOf = ({ world }: Pick<Reader, 'world'>, day: number) =>
  Math.round(firstInstant(world) + day * DAY)

/** An instant as a sample date, with a part of a day. */
export const dayOf = (world: World, instant: number) => (instant - firstInstant(world)) / DAY

export const isoOf = (reader: Reader, day: number) => new Date(instantOf(reader, day)).toISOString()

/** A sample file lies below media/; what creators upload has an address of its own, and no file has none. */
export const mediaUrl = (file: string) => (!file || file.startsWith('/') ? file : `/media/${file}`)

/** Where people and channels may have no picture. */
export const pictureUrl = (file: string | null) => file && mediaUrl(file)
