import type { Access } from '@/contract/works'
import { lockedAction } from './lockedAction'

const ADULTS: Access = { state: 'LOCKED', reason: 'ADULT_VERIFICATION_REQUIRED', purchaseAllowed: false }
const PRICED: Access = { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: 40 }
const rent = () => {}

test.each([
  [
    'leads to age verification for adult content',
    { access: ADULTS },
    'verify-age',
    '/verify-age?next=%2Fwatch%2Fa%252Fb',
  ],
  [
    'leads to age verification before renting adult content',
    { access: { ...ADULTS, priceCoins: 40 }, rent, signedIn: true },
    'verify-age',
    '/verify-age?intent=rent&next=%2Fwatch%2Fa%252Fb',
  ],
  [
    'asks a guest to sign in for an episode with a price',
    { access: PRICED },
    'sign-in',
    '/sign-in?returnTo=%2Fwatch%2Fa%252Fb',
  ],
  ['starts the rental for a viewer who may rent', { access: PRICED, signedIn: true, rent }, 'rent', null],
  ['offers nothing to a viewer who may not rent', { access: PRICED, signedIn: true }, 'none', null],
])('the locked player %s', (_, { access, ...viewer }, kind, path) => {
  const navigate = jest.fn()
  const action = lockedAction({
    playback: { access },
    id: 'a/b',
    signedIn: false,
    rent: null,
    rentBusy: false,
    navigate,
    ...viewer,
  })
  expect(action.kind).toBe(kind)
  if ('onPress' in action) action.onPress()
  expect(navigate.mock.calls).toEqual(path ? [[path]] : [])
})
