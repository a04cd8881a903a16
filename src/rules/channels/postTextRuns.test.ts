import { postTextHtml, postTextPlain, postTextRuns } from './postTextRuns'

/** Returns the runs as one text, with the bold ones in angle brackets. */
const shown = (text: string) =>
  postTextRuns(text)
    .map(run => (run.bold ? `<${run.text}>` : run.text))
    .join('|')

test.each([
  ['a **b** c', 'a |<b>| c'],
  ['**b**', '<b>'],
  ['**a** **b**-**c**', '<a>| |<b>|-|<c>'],
  [String.raw`\**a**`, String.raw`\**a**`],
  [String.raw`\\**a**`, String.raw`\\|<a>`],
  [String.raw`**a\**`, String.raw`**a\**`],
  ['** a**', '** a**'],
  ['***a***', '***a***'],
  ['**a\nb**', '**a\nb**'],
  ['`**a**` **b**', '`**a**` |<b>'],
  ['``**a** ` **b**`` **c**', '``**a** ` **b**`` |<c>'],
  ['` **a**', '` |<a>'],
  [String.raw`\`**a**\``, String.raw`\`|<a>|\``],
  ['', ''],
])('splits %j into %j', (text, runs) => {
  expect(shown(text)).toBe(runs)
})

test('shows HTML markup in the text as it was written', () => {
  const text = 'Q&A **<b>** x\r\ny\rz'
  expect(postTextPlain(text)).toBe('Q&A <b> x\r\ny\rz')
  expect(postTextHtml(text)).toBe('<p>Q&amp;A <strong>&lt;b&gt;</strong> x<br>y<br>z</p>')
})
