import type { CoreUiLocale } from '@/copy/locales'

/** A text in its original languages. Readers of other languages get the English one. */
export interface SampleText {
  en: string
  ko: string
}

/** A date as the number of days since the start of the service. Negative numbers are in the past. */
type Day = number

export interface SampleChannel {
  id: string
  slug: string
  name: SampleText
  bio: SampleText
  /** Path below media/, like all pictures in this file. */
  image: string
  banner: string
  links: { label: string; url: string }[]
  followers: number
}

export interface SampleEpisode {
  id: string
  /** Episode number. The trailer is 0. */
  number: number
  title: SampleText
  description: SampleText
  durationSeconds: number
  thumbnail: string
  /** The name of a sample video, or a video that a creator has uploaded. */
  video: VideoName | VideoFile
  /** Null if no date has been announced. */
  releasedOn: Day | null
  /** Price in coins. 0 is free. */
  price: number
  adult?: true
}

export interface SampleSpecial extends Omit<SampleEpisode, 'number'> {
  kind: 'BEHIND' | 'OFF_RECORD' | 'SIDE_STORY'
  afterEpisodeId: string | null
}

export type VideoName = 'harbour' | 'palace' | 'office' | 'classroom' | 'snow'

/** A video file. Its subtitles are in the same folder, as <name>.<language>.vtt. */
export interface VideoFile {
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
  /** Minimum age of viewers. */
  rating: 'ALL' | '12' | '15' | '19'
  genres: string[]
  tags: string[]
  poster: string
  /** Shown instead of the poster to people who may not see adult series. */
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
  /** The episode that the short links to. Null if it links to the series. */
  episodeId: string | null
  title: SampleText
  description: SampleText
  durationSeconds: number
  thumbnail: string
  video: VideoName | VideoFile
  /** True for the main trailer of a series. */
  trailer?: true
  publishedOn: Day
  views: number
}

export interface SampleComment {
  id: string
  /** Id of the episode, short or post to which the comment belongs. */
  on: string
  author: string
  language: 'en' | 'ko' | 'ja' | 'zh' | 'pt' | 'es'
  text: string
  minutesAgo: number
  likes: number
  /** Position in the video that the comment refers to, in seconds, or null. */
  at: number | null
  spoiler?: true
  /** True when the comment was written in the name of the channel. */
  byChannel?: true
  /** True when the channel has given the comment a heart. */
  heart?: true
  /** Coins that were sent with the comment. */
  thanks?: number
  replies: Omit<SampleComment, 'replies' | 'on' | 'at'>[]
}

/**
 * The text of a post in English, Korean and possibly further languages. Other sample texts have only the
 * first two.
 */
export type PostText = SampleText & Partial<Record<Exclude<CoreUiLocale, keyof SampleText>, string>>

export interface SamplePost {
  id: string
  channelId: string
  seriesId: string | null
  episodeId: string | null
  /** Null for a note, which is a post of plain text. */
  title: PostText | null
  /**
   * Simple HTML, or plain text for a note. If the post has a price, only buyers see what follows <hr
   * data-paywall>.
   */
  body: PostText
  /** Shown above the body and in lists. Without it, lists show the beginning of the body. */
  summary?: PostText
  /** The original language. */
  language: 'en' | 'ko'
  /** True when the post has no machine translation yet. */
  untranslated?: true
  image: string | null
  publishedOn: Day
  price: number
  likes: number
  adult?: true
  /** True when the post reveals what happens in its episode. */
  spoiler?: true
  /** Order among the posts about the same episode. */
  position?: number
}

/** A post as `posts.ts` defines it, with names instead of ids. */
export interface PostPlan extends Omit<
  SamplePost,
  'id' | 'channelId' | 'seriesId' | 'episodeId' | 'language'
> {
  channel: string
  series: string | null
  episode?: number
  /** Korean by default. */
  language?: SamplePost['language']
}
