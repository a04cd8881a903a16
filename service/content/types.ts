import type { CoreUiLocale } from '@/copy/locales'

/** A text as its makers wrote it; other languages read the English one. */
export interface SampleText {
  en: string
  ko: string
}

/** Days from the start of the service: below 0 it has happened, above 0 it lies ahead. */
type Day = number

export interface SampleChannel {
  id: string
  slug: string
  name: SampleText
  bio: SampleText
  /** A picture below media/, like every picture here. */
  image: string
  banner: string
  links: { label: string; url: string }[]
  followers: number
}

export interface SampleEpisode {
  id: string
  /** 0 is the trailer. */
  number: number
  title: SampleText
  description: SampleText
  durationSeconds: number
  thumbnail: string
  /** What plays: a name of `videos.ts`, or a film that its creator uploaded. */
  video: VideoName | SampleVideo
  /** Null stands for a date still to be announced. */
  releasedOn: Day | null
  /** Coins; 0 is free. */
  price: number
  adult?: true
}

export interface SampleSpecial extends Omit<SampleEpisode, 'number'> {
  kind: 'BEHIND' | 'OFF_RECORD' | 'SIDE_STORY'
  afterEpisodeId: string | null
}

export type VideoName = 'harbour' | 'palace' | 'office' | 'classroom' | 'snow'

/** A film with its subtitles, which stand beside it as <name>.<language>.vtt. */
export interface SampleVideo {
  mp4: string
  hls: string
  durationSeconds: number
  width: number
  height: number
  subtitles: ('en' | 'ko' | 'es')[]
}

export interface SampleSeries {
  id: string
  slug: string
  kind: 'SERIES' | 'FILM'
  channelId: string
  title: SampleText
  synopsis: SampleText
  year: number
  /** The age from which it may be watched. */
  rating: 'ALL' | '12' | '15' | '19'
  genres: string[]
  tags: string[]
  poster: string
  /** Stands in for the poster of a series for adults. */
  blurredPoster?: string
  hero: string
  sourceLanguage: 'en' | 'ko'
  views: number
  episodes: SampleEpisode[]
  specials: SampleSpecial[]
}

export interface SampleShort {
  id: string
  seriesId: string
  /** The episode it leads to. */
  episodeId: string | null
  title: SampleText
  description: SampleText
  durationSeconds: number
  thumbnail: string
  video: VideoName | SampleVideo
  /** It announces the series, and is its main trailer. */
  trailer?: true
  publishedOn: Day
  views: number
}

export interface SampleComment {
  id: string
  /** The episode or the short under which it stands. */
  on: string
  author: string
  language: 'en' | 'ko' | 'ja' | 'zh' | 'pt' | 'es'
  text: string
  minutesAgo: number
  likes: number
  /** The second of the video that it speaks of. */
  at: number | null
  spoiler?: true
  /** Written in the name of the channel. */
  byChannel?: true
  /** The channel has given it a heart. */
  heart?: true
  /** Coins that came with it as Thanks. */
  thanks?: number
  replies: Omit<SampleComment, 'replies' | 'on' | 'at'>[]
}

/** Posts come in more languages than the rest, for those that their makers or a machine have translated. */
export type PostText = SampleText & Partial<Record<Exclude<CoreUiLocale, keyof SampleText>, string>>

export interface SamplePost {
  id: string
  channelId: string
  seriesId: string | null
  /** The episode that it is about. */
  episodeId: string | null
  /** A short note has none. */
  title: PostText | null
  /** Simple HTML, in a short note plain text. Of a post with a price, all after <hr data-paywall> is for buyers. */
  body: PostText
  /** Stands above the body and in lists; otherwise lists show how the body begins. */
  summary?: PostText
  /** In which it was written. */
  language: 'en' | 'ko'
  /** No machine has translated it yet. */
  untranslated?: true
  image: string | null
  publishedOn: Day
  price: number
  likes: number
  adult?: true
  /** Tells what happens in its episode. */
  spoiler?: true
  /** Its place among the posts of its episode, for those that have one. */
  position?: number
}

/** A post as it is written down, with names in place of ids. */
export interface PostPlan extends Omit<
  SamplePost,
  'id' | 'channelId' | 'seriesId' | 'episodeId' | 'language'
> {
  channel: string
  series: string | null
  /** The number of the episode that it is about. */
  episode?: number
  /** Korean, unless it is said. */
  language?: SamplePost['language']
}
