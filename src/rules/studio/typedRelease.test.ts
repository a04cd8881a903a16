import { draftIssues, initialMetadata } from './workDraft'
import { parseReleaseInput, releaseFieldTexts } from './typedRelease'

test.each([
  ['2026-09-20', '21:00', '2026-09-20T21:00:00+09:00'],
  ['2026-09-20', '', '2026-09-20T00:00:00+09:00'],
  ['2026-02-31', '21:00', '2026-03-03T21:00:00+09:00'],
  ['', '21:00', null],
  ['2026-09-20', '9:00', '2026-09-20T09:00:00+09:00'],
])('the typed date %j and time %j are read as %j', (date, time, value) => {
  const zone = 'Asia/Seoul'
  expect(parseReleaseInput({ date, time, zone })).toEqual({ value, dateWrong: false, timeWrong: false })
})

test.each([
  ['2026-09-2', '21:00', 'date'],
  ['0026-09-20', '21:00', 'date'],
  ['2026-13-20', '9:7', 'date time'],
  ['2026-09-20', '9:7', 'time'],
  ['2026-09-20', '24:00', 'time'],
])(
  'if the date %j or the time %j is invalid, both stay as typed, and the draft cannot be saved',
  (date, time, wrong) => {
    const zone = 'Asia/Seoul'
    const { value, dateWrong, timeWrong } = parseReleaseInput({ date, time, zone })
    expect({ dateWrong, timeWrong }).toEqual({
      dateWrong: wrong.includes('date'),
      timeWrong: wrong.includes('time'),
    })
    expect(releaseFieldTexts(value, zone)).toEqual({ date, time })

    const metadata = { ...initialMetadata(), title: 'Night Bus', slug: 'night-bus' }
    const texts = { title: 'Stop 1', description: '', videoAssetId: null, thumbnailAssetId: null }
    const episodes = [{ ...texts, number: 1, free: true, releaseAt: value }]
    expect(draftIssues({ metadata, episodes, videos: [] })).toMatchObject([{ key: 'episodes.0.releaseAt' }])
  },
)
