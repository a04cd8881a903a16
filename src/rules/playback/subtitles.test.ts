import { measureCpuMs } from '../fixtures/measureCpuMs'
import { createSubtitlePreferences } from './createSubtitlePreferences'
import { parseSubtitleVtt, subtitleAt } from './parseSubtitleVtt'
import { subtitleLanguageLabel } from './subtitleLanguageLabel'
import { appSubtitleLocale, resolveSubtitlePreference } from './subtitlePreference'

const on = { enabled: true, size: 'M' }

test.each<[string, unknown, string[], string, object, string | null, boolean]>([
  [
    'turns subtitles off when there are none',
    null,
    [],
    'en',
    { language: '', enabled: false, size: 'M' },
    null,
    false,
  ],
  [
    'keeps the chosen language when the video has no track for it',
    { language: 'en' },
    [],
    'en',
    { language: 'en' },
    null,
    true,
  ],
  [
    "selects the viewer's language from another region",
    null,
    ['en', 'ko-KR'],
    'ko',
    { language: 'ko-KR', ...on },
    'ko-KR',
    false,
  ],
  [
    "does not replace a chosen language with another region's",
    { language: 'ko', ...on },
    ['en', 'ko-KR'],
    'ko',
    on,
    null,
    true,
  ],
  [
    'ignores letter case',
    { language: 'EN-us', ...on },
    ['en-US'],
    'ko',
    { language: 'en-US' },
    'en-US',
    false,
  ],
  ['matches the old code of a language', { language: 'he', ...on }, ['en', 'iw'], 'ko', on, 'iw', false],
  [
    'shows no subtitles when the viewer has turned them off',
    { enabled: false, size: 'L' },
    ['ko'],
    'ko',
    { language: 'ko', size: 'L' },
    null,
    false,
  ],
  [
    'ignores invalid stored fields',
    { language: 'x_y', enabled: 1, size: 'XL' },
    ['en'],
    'en',
    { language: 'en', ...on },
    'en',
    false,
  ],
  [
    "shows no subtitles when no track is in the viewer's language",
    null,
    ['en', 'ja'],
    'ko',
    { language: 'en', enabled: false },
    null,
    false,
  ],
])('the player %s', (_, stored, tracks, locale, preference, activeLanguage, missingPreferredLanguage) => {
  expect(resolveSubtitlePreference(stored, tracks, locale)).toMatchObject({
    preference,
    activeLanguage,
    missingPreferredLanguage,
  })
})

test.each([
  ['ar-SA', ['ar-SA', 'en'], 'ar-SA'],
  ['ar-SA', ['ar', 'en'], 'en'],
  ['ko-KR', ['ko-KR'], 'en'],
  [null, ['ko'], 'en'],
])('a phone in %s with the tracks %j uses "%s" as the subtitle language', (device, tracks, locale) => {
  expect(appSubtitleLocale(device, 'en', tracks)).toBe(locale)
})

test('a subtitle language is named in that language, followed by its tag if the tag is more specific', () => {
  expect(['sv', 'sv-SE', 'ZH-hant', 'zh-TW', 'xx'].map(subtitleLanguageLabel)).toEqual([
    'Svenska',
    'Svenska (sv-SE)',
    '繁體中文',
    'zh-TW',
    'xx',
  ])
})

test.each([
  ['{"size":"L"}', { size: 'L' }],
  ['[]', null],
  ['{', null],
  [null, null],
])('the stored subtitle settings %s are read as %o', async (text, stored) => {
  const store = { getItemAsync: async () => text, setItemAsync: async () => {} }
  expect(await createSubtitlePreferences(store).readSubtitlePreference()).toEqual(stored)
})

const FILE = [
  '\ufeffWEBVTT Episode 1',
  'Kind: captions',
  '',
  'NOTE made by hand',
  'on two lines',
  '',
  '2',
  '00:02.000 --> 00:04.000 line:80%',
  '<i>Second</i> &amp;lt; &copy; 3 < 4',
  '',
  ' ',
  '',
  '',
  '0:00:01.000\t-->\t00:00:03.000',
  'First',
  'line',
  '  ',
  'STYLE',
  '::cue { color: red }',
].join('\r\n')

test('shows overlapping subtitles together, the earlier one first', () => {
  const cues = parseSubtitleVtt(FILE)
  expect([0, 1, 2.5, 3, 4, -1, NaN].map(seconds => subtitleAt(cues, seconds))).toEqual([
    '',
    'First\nline',
    'First\nline\nSecond &lt; &copy; 3 < 4',
    'Second &lt; &copy; 3 < 4',
    '',
    '',
    '',
  ])
})

const cue = (times: string, text = 'Hello') => `WEBVTT\n\n${times}\n${text}`

test.each([
  ['WEBVTT', 'Invalid subtitle response.'],
  ['WEBVTTX\n\n', 'Invalid subtitle response.'],
  ['<!doctype html>\n\n', 'Invalid subtitle response.'],
  ['WEBVTT\n\nNOTE nothing else', 'No subtitle cues.'],
  [cue('one\ntwo'), 'Invalid subtitle response.'],
  [cue('00:01.000 --> 00:02.000', ' '), 'Invalid subtitle response.'],
  [cue('00:01.00 --> 00:02.000'), 'Invalid subtitle timing.'],
  [cue('00:60.000 --> 01:02.000'), 'Invalid subtitle timing.'],
  [cue('00:02.000 --> 00:02.000'), 'Invalid subtitle timing.'],
  [`${cue('00:01.000 --> 00:02.000')}${' x'.repeat(1024 * 1024)}`, 'Invalid subtitle response.'],
])('refuses a faulty subtitle file (case %#)', (file, reason) => {
  expect(() => parseSubtitleVtt(file)).toThrow(reason)
})

test('parses a file with millions of unclosed tags in less than a second', () => {
  const file = cue('00:01.000 --> 00:02.000', '<'.repeat(2_000_000))
  expect(measureCpuMs(() => void parseSubtitleVtt(file))).toBeLessThan(1000)
})
