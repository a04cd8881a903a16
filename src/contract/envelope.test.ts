import { z } from 'zod'
import { ApiErrorSchema, toApiIssues } from './envelope'

test('a refused input is described in the words of the service, never in those of the schema library', () => {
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

test('whatever a failure holds, its issues fit into an error of the service', () => {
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
  ['one letter', { code: 'A' }, true],
  ['128 characters', { code: `A${'_'.repeat(127)}` }, true],
  ['129 characters', { code: `A${'_'.repeat(128)}` }, false],
  ['a hyphen', { code: 'NOT-FOUND' }, false],
  ['an undeclared key', { code: 'A', status: 400 }, false],
  ['an index out of range', { code: 'A', issues: [{ path: [10_001], code: 'custom', message: 'm' }] }, false],
])('an error with %s', (_, fields, accepted) => {
  expect(ApiErrorSchema.safeParse({ message: 'm', ...fields }).success).toBe(accepted)
})
