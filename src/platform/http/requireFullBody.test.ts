import { requireFullBody } from './requireFullBody'

const SUBTITLES = 'WEBVTT\n\n00:01.000 --> 00:02.000\n안녕'
const LENGTH = String(new TextEncoder().encode(SUBTITLES).length)

const textOf = (arrived: string, headers: Record<string, string>) =>
  requireFullBody(new Response(arrived, { headers: { 'content-type': 'text/vtt', ...headers } })).text()

test('reading subtitles fails when the connection breaks before they are complete', async () => {
  await expect(textOf(SUBTITLES, { 'content-length': LENGTH })).resolves.toBe(SUBTITLES)
  const cut = textOf(SUBTITLES.slice(0, -1), { 'content-length': LENGTH })
  await expect(cut).rejects.toThrow('Network request failed')
})

test.each([
  ['without a content-length', {}],
  ['whose content-length is the compressed size', { 'content-length': '9999', 'content-encoding': 'gzip' }],
])('accepts a response %s', async (_, headers) => {
  await expect(textOf(SUBTITLES, headers)).resolves.toBe(SUBTITLES)
})
