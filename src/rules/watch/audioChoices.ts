import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { subtitleLanguageLabel } from '@/rules/playback/subtitleLanguageLabel'

type Track = Readonly<{ id?: string; language: string; label: string; name?: string }>

export type AudioChoice<Sound extends Track> = Readonly<{ value: string; label: string; track: Sound }>

const DEFAULT: Phrase = {
  en: 'Default',
  ko: '기본',
  ja: 'デフォルト',
  'zh-Hant': '預設',
  'zh-Hans': '默认',
  pt: 'Padrão',
  es: 'Predeterminado',
}

const TRACK: Phrase = {
  en: 'Track {number}',
  ko: '트랙 {number}',
  ja: 'トラック{number}',
  'zh-Hant': '音軌 {number}',
  'zh-Hans': '音轨 {number}',
  pt: 'Faixa {number}',
  es: 'Pista {number}',
}

/** Returns null for "und", which streams use for an unknown name or language. */
const knownText = (text: string | undefined): string | null => (text && text !== 'und' ? text : null)

function trackLabel({ label, name, language }: Track, index: number, locale: UiLocale): string {
  const trackName = knownText(label) ?? knownText(name)
  if (trackName) return trackName.toLowerCase() === 'default' ? phrase(DEFAULT, locale) : trackName
  const tag = knownText(language)
  return tag ? subtitleLanguageLabel(tag) : phrase(TRACK, locale, { number: index })
}

export const audioChoices = <Sound extends Track>(
  tracks: readonly Sound[],
  locale: UiLocale,
): AudioChoice<Sound>[] =>
  tracks.map((track, index) => ({
    value: track.id || `${index}:${track.language}:${track.label}`,
    label: trackLabel(track, index + 1, locale),
    track,
  }))

/**
 * Returns the option for the player's current track. The player may return a new object for the same track,
 * so this also compares the ids, or else the languages and labels.
 */
export function currentAudioChoice<Sound extends Track>(
  choices: readonly AudioChoice<Sound>[],
  current: Track | null,
): AudioChoice<Sound> | null {
  if (!current) return null
  return (
    choices.find(({ track }) => track === current || (track.id && track.id === current.id)) ??
    choices.find(({ track }) => track.language === current.language && track.label === current.label) ??
    null
  )
}
