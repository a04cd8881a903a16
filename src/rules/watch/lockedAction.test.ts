import type { Access } from '@/contract/works'
import { lockedAction } from './lockedAction'

const ADULTS: Access = { state: 'LOCKED', reason: 'ADULT_VERIFICATION_REQUIRED', purchaseAllowed: false }
const PRICED: Access = { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: 40 }
const rent = () => {}

test.each([
  ['adults only', { access: ADULTS }, 'verify-age', '/verify-age?next=%2Fwatch%2Fa%252Fb'],
  [
    'adults only, with a price',
    { access: { ...ADULTS, priceCoins: 40 }, rent, signedIn: true },
    'verify-age',
    '/verify-age?intent=rent&next=%2Fwatch%2Fa%252Fb',
  ],
  ['a price, for a guest', { access: PRICED }, 'sign-in', '/sign-in?returnTo=%2Fwatch%2Fa%252Fb'],
  ['a price, for a viewer who may rent', { access: PRICED, signedIn: true, rent }, 'rent', null],
  ['a price, for a viewer who may not', { access: PRICED, signedIn: true }, 'none', null],
])('%s', (_, { access, ...viewer }, kind, path) => {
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
