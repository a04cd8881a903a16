import { messageSegments } from '../messageSegments'
import { en } from './en'
import { ko } from './ko'

const PLACEHOLDER = /\{([A-Za-z][A-Za-z0-9_]*)\}/g

const keys = Object.keys(en) as (keyof typeof en)[]

const namesIn = (text: string) =>
  [...new Set(Array.from(text.matchAll(PLACEHOLDER), found => found[1]))].sort().join()

/** The plain passages of a text and the wordings of its plural blocks; null when a block is malformed. */
const wordingsOf = (text: string) =>
  messageSegments(text)?.flatMap(part => (typeof part === 'string' ? part : Object.values(part.branches)))

test('both languages ask for the same values', () => {
  expect(keys.filter(key => namesIn(en[key]) !== namesIn(ko[key]))).toEqual([])
})

test('no text shows a stray brace to the reader', () => {
  const isSound = (text: string) =>
    wordingsOf(text)?.every(wording => !/[{}]/.test(wording.replace(PLACEHOLDER, '')))
  expect(keys.filter(key => !isSound(en[key]) || !isSound(ko[key]))).toEqual([])
})

test('Korean says every text, in one form for every count', () => {
  expect(keys.filter(key => !ko[key].trim() || ko[key].includes('plural,'))).toEqual([])
})
