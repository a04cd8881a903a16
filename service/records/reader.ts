import type { UiLocale } from '@/copy/locales'
import type { SampleText } from '../content/types'
import type { Account, World } from '../world/createWorld'

/** For whom a record is written: what it says depends on the person, their language and the moment. */
export interface Reader {
  world: World
  account: Account | null
  locale: UiLocale
}

export const textFor = ({ locale }: Reader, text: SampleText) => (locale === 'ko' ? text.ko : text.en)

const DAY = 86_400_000

/** The instant of a sample date, at a round hour. */
export const instantOf = ({ world }: Reader, day: number) =>
  Math.floor((world.startedAt + day * DAY) / 3_600_000) * 3_600_000

export const isoOf = (reader: Reader, day: number) => new Date(instantOf(reader, day)).toISOString()

export const mediaUrl = (file: string) => `/media/${file}`

/** Where people and channels may have no picture. */
export const pictureUrl = (file: string | null) => file && mediaUrl(file)
