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

export interface SamplePost {
  id: string
  channelId: string
  seriesId: string | null
  title: SampleText
  /** Simple HTML. Of a post with a price, all after <hr data-paywall> is for buyers. */
  body: SampleText
  image: string | null
  publishedOn: Day
  price: number
  likes: number
}
