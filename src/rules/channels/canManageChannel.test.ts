import { canManageChannel } from './canManageChannel'

test.each([
  ['OWNER', ['READ', 'EDIT_CONTENT', 'RESPOND', 'MODERATE', 'SETTINGS', 'ANYTHING']],
  ['EDITOR', ['READ', 'EDIT_CONTENT', 'RESPOND']],
  ['ANALYST', []],
  [null, []],
] as const)('the role %s has the permissions %j', (role, allowed) => {
  const asked = ['READ', 'EDIT_CONTENT', 'RESPOND', 'MODERATE', 'SETTINGS', 'ANYTHING']
  expect(asked.filter(permission => canManageChannel(role, permission))).toEqual(allowed)
})
