/*
 * Checks the limits of two input schemas: the form of a push token, and the rule that a change of
 * preferences isn't empty.
 */
import { appPushToken, notificationPreferencesInput } from './pushAndRewards'

test('push tokens with the old and the new prefix are accepted, malformed ones are refused', () => {
  // The lengths 10 and 200 are the ends of the allowed range; 9 and 201 below lie just outside.
  const accepted = [`ExponentPushToken[${'a'.repeat(10)}]`, `ExpoPushToken[${'-'.repeat(200)}]`]
  const refused = [
    `ExpoPushToken[${'a'.repeat(9)}]`,
    `ExpoPushToken[${'a'.repeat(201)}]`,
    'ExpoPushToken[aaaaaaaaaa',
    'ExpoPushToken[aaaaa.aaaaa]',
    'PushToken[aaaaaaaaaa]',
  ]
  const passes = (token: string) => appPushToken.safeParse(token).success
  expect([accepted.filter(passes), refused.filter(passes)]).toEqual([accepted, []])
})

test('a change of notification preferences needs at least one preference', () => {
  expect(notificationPreferencesInput.safeParse({ repliesEnabled: false }).success).toBe(true)
  expect(notificationPreferencesInput.safeParse({}).error?.issues).toMatchObject([
    { message: 'at least one preference is required', path: [] },
  ])
  // The consent time is omitted from the input, so the strict schema refuses it as an unknown key.
  expect(notificationPreferencesInput.safeParse({ followedPostsConsentAt: null }).success).toBe(false)
})
