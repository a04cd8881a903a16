import { openableLink } from './openableLink'

test('a link in a post can only open a web page or an email', () => {
  const opened = ['https://vorda.example/?a=1', 'HTTP://vorda.example', 'mailto:hi@vorda.example']
  const inert = [
    'javascript:alert(1)',
    'intent://x#Intent;end',
    'tel:112',
    'vorda://coins',
    '/work/a',
    '',
    undefined,
  ]
  expect(openableLink(' https://vorda.example\n')).toBe('https://vorda.example')
  expect([...opened, ...inert].map(openableLink)).toEqual([...opened, ...inert.map(() => null)])
})
