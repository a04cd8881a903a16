import { versionVerdict } from './versionVerdict'

const storeUrl = 'https://play.google.com/store/apps/details?id=com.zanto.vorda'

test.each([
  ['1.9.0', '1.10.0', null, 'block'],
  ['1.2.3', '1.2.3', null, 'none'],
  ['1.0.0', null, '2.0.0', 'recommend'],
  ['1.0.0', '1.0.1', '2.0.0', 'block'],
  ['1.0.0', '01.2.3', null, 'none'],
  ['1.0.0', '1.2', null, 'none'],
  ['1.0', '2.0.0', '2.0.0', 'none'],
  [null, '2.0.0', '2.0.0', 'none'],
])(
  'with version %s installed, %s required and %s recommended, the verdict is "%s"',
  (installed, minimum, recommended, kind) => {
    const verdict = versionVerdict(installed, { minimum, recommended, storeUrl })
    expect(verdict).toEqual(kind === 'none' ? { kind } : { kind, storeUrl })
  },
)

test.each(['https://vorda.example/app', 'https://play.google.com.evil.example/', 'http://play.google.com/'])(
  'ignores an update policy that links to %s',
  address => {
    const policy = { minimum: '9.0.0', recommended: null, storeUrl: address }
    expect(versionVerdict('1.0.0', policy)).toEqual({ kind: 'none' })
  },
)
