import { member } from './channels'

test('spaces around the e-mail address of a new member are removed', () => {
  expect(member.parse({ email: ' ana@example.com ', role: 'EDITOR' })).toEqual({
    email: 'ana@example.com',
    role: 'EDITOR',
  })
  expect(member.safeParse({ email: 'ana', role: 'EDITOR' }).success).toBe(false)
})
