/** A subtitle and when it shows, in seconds. */
export type SubtitleCue = Readonly<{ start: number; end: number; text: string }>

export const SUBTITLE_SIZE_LIMIT = 2 * 1024 * 1024

const HEADER = /^WEBVTT(?:[ \t][^\n]*)?\n/
const BLANK_LINES = /\n(?:[ \t]*\n)+/
const NON_CUE_BLOCK = /^(?:NOTE(?:[ \t\n]|$)|(?:STYLE|REGION)(?:\n|$))/
const TIMING = /^([^ \t]+)[ \t]+-->[ \t]+([^ \t]+)/
const TIMESTAMP = /^(?:(\d+):)?([0-5]\d):([0-5]\d)\.(\d{3})$/

const ENTITIES: Readonly<Record<string, string>> = {
  amp: '&',
  lt: '<',
  gt: '>',
  nbsp: '\u00a0',
  lrm: '\u200e',
  rlm: '\u200f',
  quot: '"',
  apos: "'",
}

/** Returns the text of a cue without its tags. */
export function subtitleText(payload: string): string {
  // Removes tags only up to the last ">", because no tag can end after it. If many "<" followed, the regular
  // expression would be very slow there.
  const end = payload.lastIndexOf('>') + 1
  const words = payload.slice(0, end).replace(/<[^>]*>/g, '') + payload.slice(end)
  return words.replace(
    /&(amp|lt|gt|nbsp|lrm|rlm|quot|apos);/g,
    (reference, name: string) => ENTITIES[name] ?? reference,
  )
}

function secondsOf(timestamp: string): number {
  const [match, ...parts] = TIMESTAMP.exec(timestamp) ?? []
  const [hours = 0, minutes = 0, seconds = 0, thousandths = 0] = parts.map(part => Number(part ?? 0))
  const time = hours * 3600 + minutes * 60 + seconds + thousandths / 1000
  if (match === undefined || !Number.isFinite(time)) throw new Error('Invalid subtitle timing.')
  return time
}

function readCue(block: string): SubtitleCue {
  const lines = block.split('\n')
  if (!lines[0]?.includes('-->')) lines.shift() // the cue's identifier
  const [timing = '', ...payload] = lines
  const [, from, to] = TIMING.exec(timing) ?? []
  if (from === undefined || to === undefined || !payload.some(line => line.trim())) {
    throw new Error('Invalid subtitle response.')
  }
  const [start, end] = [secondsOf(from), secondsOf(to)]
  if (end <= start) throw new Error('Invalid subtitle timing.')
  return { start, end, text: subtitleText(payload.join('\n')) }
}

/**
 * Parses a subtitle file. A file with any error is refused as a whole, otherwise lines would be missing
 * unnoticed.
 */
export function parseSubtitleVtt(file: string): SubtitleCue[] {
  const text = file
    .replace(/^\ufeff/, '')
    .replace(/\r\n?/g, '\n')
    .trim()
  if (text.length > SUBTITLE_SIZE_LIMIT || !HEADER.test(text)) throw new Error('Invalid subtitle response.')
  const [, ...blocks] = text.split(BLANK_LINES)
  const cues = blocks.filter(block => !NON_CUE_BLOCK.test(block)).map(readCue)
  if (cues.length === 0) throw new Error('No subtitle cues.')
  return cues.sort((a, b) => a.start - b.start)
}

/** Returns the text to show at a position. Overlapping subtitles are shown together. */
export const subtitleAt = (cues: readonly SubtitleCue[], seconds: number): string =>
  Number.isFinite(seconds) && seconds >= 0
    ? cues
        .filter(cue => cue.start <= seconds && seconds < cue.end)
        .map(cue => cue.text)
        .join('\n')
    : ''
