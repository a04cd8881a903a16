import { z } from 'zod'
import { ApiErrorSchema, toApiIssues } from './envelope'

test("validation errors carry the service's own messages, not those of Zod", () => {
  const schema = z.strictObject({
    title: z.string().max(3),
    items: z.array(z.object({ id: z.guid(), kind: z.enum(['a', 'b']) })),
    tags: z.array(z.string()).refine(tags => tags.length < 1, 'one entry per language'),
    code: z.string().refine(() => false),
  })
  const { error } = schema.safeParse({
    title: 'long',
    items: [{ id: 'x', kind: 'c' }],
    tags: ['a'],
    code: '',
    more: 1,
  })
  expect(error && toApiIssues(error)).toEqual([
    { path: ['title'], code: 'too_big', message: 'This value is too long or too large.' },
    { path: ['items', 0, 'id'], code: 'invalid_format', message: 'This format is not accepted.' },
    { path: ['items', 0, 'kind'], code: 'invalid_value', message: 'Choose one of the allowed values.' },
    { path: ['tags'], code: 'custom', message: 'one entry per language' },
    { path: ['code'], code: 'custom', message: 'This value is not accepted.' },
    { path: [], code: 'unrecognized_keys', message: 'This field is not supported.' },
  ])
})

test('toApiIssues turns any validation failure into issues that ApiErrorSchema accepts', () => {
  const message = 'm'.repeat(300)
  const names = Array.from({ length: 10 }, (_, index) => `field${index}`)
  const issues = toApiIssues({
    issues: [
      { path: ['items', 3.5, 'name', -1, 10_001, Symbol('no')], message: '' },
      { path: ['items', 2, 'title'], code: 'custom', message },
      { path: ['items', '2', 'title'], code: 'custom', message: 'the same place again' },
      { path: ['n'.repeat(70)], code: 'c'.repeat(70), message },
      { path: names, code: 'constructor', message },
      { path: [], code: '', message },
      ...Array.from({ length: 60 }, (_, index) => ({ path: [index], code: 'too_big', message })),
    ],
  })
  expect(issues.slice(0, 4)).toEqual([
    { path: ['items', 'name'], code: 'custom', message: 'This value is not accepted.' },
    { path: ['items', 2, 'title'], code: 'custom', message: 'm'.repeat(200) },
    { path: ['n'.repeat(64)], code: 'c'.repeat(64), message: 'This value is not accepted.' },
    { path: names.slice(0, 8), code: 'constructor', message: 'This value is not accepted.' },
  ])
  expect(issues).toHaveLength(50)
  expect(ApiErrorSchema.safeParse({ code: 'INPUT_INVALID', message: 'No.', issues }).success).toBe(true)
})

test.each([
  ['is accepted with a code of one letter', { code: 'A' }, true],
  ['is accepted with a code of 128 characters', { code: `A${'_'.repeat(127)}` }, true],
  ['is refused with a code of 129 characters', { code: `A${'_'.repeat(128)}` }, false],
  ['is refused with a hyphen in its code', { code: 'NOT-FOUND' }, false],
  ['is refused with an unknown key', { code: 'A', status: 400 }, false],
  [
    'is refused with a path index above 10,000',
    { code: 'A', issues: [{ path: [10_001], code: 'custom', message: 'm' }] },
    false,
  ],
])('an API error %s', (_, fields, accepted) => {
  expect(ApiErrorSchema.safeParse({ message: 'm', ...fields }).success).toBe(accepted)
})
