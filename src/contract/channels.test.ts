import { member } from './channels'

test('the address of a new member may be pasted with spaces around it', () => {
  expect(member.parse({ email: ' ana@example.com ', role: 'EDITOR' })).toEqual({
    email: 'ana@example.com',
    role: 'EDITOR',
  })
  expect(member.safeParse({ email: 'ana', role: 'EDITOR' }).success).toBe(false)
})
