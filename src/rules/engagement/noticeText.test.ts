import { noticeHasText, noticeHtmlFromText, noticePlainText } from './noticeText'

test('turns plain text into paragraphs of escaped HTML', () => {
  expect(noticeHtmlFromText('A & <b>\r\nB\r\n \t\r\n\r\nC\n')).toBe('<p>A &amp; &lt;b&gt;<br>B</p><p>C</p>')
  expect(noticeHtmlFromText(' \n\n ')).toBe('')
})

test.each([
  [
    '<p>Read <a href="https://a.example/?a=1&amp;b=2"><b>this</b></a>.</p>',
    'Read this (https://a.example/?a=1&b=2).',
  ],
  ['<a class="x" href="https://a.example">https://a.example</a>', 'https://a.example'],
  ['<a href="https://a.example"> </a><a href="x">unclosed', 'https://a.exampleunclosed'],
  [
    '<ol><li>a</li><li>b<ul><li>c</li></ul></li><li>d</li></ol><li>e</li>',
    '1. a\n2. b\n\n• c\n\n3. d\n\n• e',
  ],
  ['<h2>A</h2><hr><p>b  <i>c</i><br> d</p>', 'A\n\n———\n\nb c\nd'],
  ['&amp;lt;b&amp;gt; &#39;&nbsp;x', "&lt;b&gt; ' x"],
])('converts %s to plain text', (html, text) => {
  expect(noticePlainText(html)).toBe(text)
})

test('a text with only horizontal rules counts as empty', () => {
  expect([' ——— \n———', '——— a'].map(noticeHasText)).toEqual([false, true])
})
