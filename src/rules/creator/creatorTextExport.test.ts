import { creatorTextExport } from './creatorTextExport'

test.each([
  ['Ep1:Subs.SRT', 'Ep1_Subs.srt', 'text/plain'],
  ['...csv', 'export.csv', 'text/csv'],
  ['../../secret/a.txt', '_.._secret_a.txt', 'text/plain'],
  ['a\u202etxt.csv', 'a_txt.csv', 'text/csv'],
  ['ａ／ｂ．ｔｘｔ', 'a_b.txt', 'text/plain'],
  [`${'가'.repeat(200)}.vtt`, `${'가'.repeat(60)}.vtt`, 'text/plain'],
  [`${'a'.repeat(177)}🎬.txt`, `${'a'.repeat(177)}.txt`, 'text/plain'],
])('saves the file %j as %j', (name, saved, mime) => {
  expect(creatorTextExport(name, 'text')).toEqual({ name: saved, text: 'text', mime })
})

test.each([
  ['report.xlsx', ''],
  ['a\nb.txt', ''],
  [`${'a'.repeat(1021)}.txt`, ''],
  ['a.txt', 'a'.repeat(250_001)],
  ['a.txt', undefined],
])('refuses the file %j', (name, text) => {
  expect(creatorTextExport(name, text)).toBeNull()
})
