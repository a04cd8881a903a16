import { signInDestination } from './signInDestination'
import { continueEmailStep, previousSignInStep } from './signInSteps'

test.each([
  [undefined, '/'],
  ['/post/7', '/'],
  ['/verify-age/native-return?next=%2Fmy', '/'],
  ['//elsewhere.example/verify-age', '/'],
  ['/verify-age?intent=rent&next=%2Fwatch%2F42', '/verify-age?intent=rent&next=%2Fwatch%2F42'],
  ['/verify-age?intent=content&next=%2Fwatch%2F42', '/verify-age?next=%2Fwatch%2F42'],
  ['/verify-age?intent=rent&next=https%3A%2F%2Felsewhere.example', '/verify-age?intent=rent&next=%2F'],
])('after a sign-in that was opened from %s, the app opens %s', (returnTo, destination) => {
  expect(signInDestination(returnTo)).toBe(destination)
})

test.each([
  [' me@vorda.example ', 'password'],
  ['me@vorda', null],
  ['me@@vorda.example', null],
  ['me @vorda.example', null],
  [`${'m'.repeat(241)}@vorda.example`, null],
])('the step after the email "%s" is %s', (email, step) => {
  expect(continueEmailStep(email, false)).toBe(step)
  expect(continueEmailStep(email, true)).toBeNull()
})

test('"back" leads to the sign-in providers only when there are any', () => {
  expect(previousSignInStep('password', false, false)).toBe('email')
  expect(previousSignInStep('email', true, false)).toBe('providers')
  expect(previousSignInStep('email', false, false)).toBeNull()
  expect(previousSignInStep('password', true, true)).toBeNull()
})
