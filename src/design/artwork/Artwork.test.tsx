import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { network } from '@/platform/network/fake'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { Artwork, type ArtworkProps } from './Artwork'
import { ArtworkHold } from './ArtworkHold'

jest.mock('react-native/Libraries/Utilities/PixelRatio', () => ({
  __esModule: true,
  default: { get: () => 3, getFontScale: () => 1, roundToNearestPixel: Math.round },
}))

const uri = '/api/assets/5f0c1a52-7f0e-4d52-9a3e-3f8f5b3f9d11'
const at = (width: number) => `http://localhost:4400${uri}?w=${width}`

async function show(props: Partial<ArtworkProps>, held = false) {
  const art = (hold: boolean) => (
    <ArtworkHold value={hold}>
      <Artwork uri={uri} {...props} />
    </ArtworkHold>
  )
  render(art(held), { wrapper: VordaTestProvider })
  await act(async () => {})
  return { release: () => act(async () => screen.rerender(art(false))) }
}
const loaded = () => screen.root.props.source?.[0].uri ?? null
const layOut = (width: number, height: number) =>
  act(async () => {
    fireEvent(screen.root, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width, height } } })
  })

test('a picture without a fixed size loads only after layout, in a size that fits its box', async () => {
  await show({})
  expect(loaded()).toBeNull()
  await layOut(48, 48)
  expect(loaded()).toBe(at(240))
  await layOut(72, 108)
  expect(loaded()).toBe(at(720))
})

test('a blurred picture loads the small variant and is decoded at a quarter of its size', async () => {
  await show({ blurRadius: 16 })
  expect(loaded()).toBe(at(240))
  expect(screen.root.props).toMatchObject({ blurRadius: 4, resizeMethod: 'resize', resizeMultiplier: 0.25 })
})

test('a picture whose loading is on hold loads as soon as the hold ends', async () => {
  const { release } = await show({ size: { width: 40, height: 60 } }, true)
  expect(loaded()).toBeNull()
  await release()
  expect(loaded()).toBe(at(240))
})

test('a picture that fails to load shows its fallback, and loads again when the connection returns', async () => {
  await show({ size: { width: 40, height: 60 }, fallback: <Text>Cold Harbour</Text> })
  fireEvent(screen.root, 'error')
  screen.getByText('Cold Harbour')
  act(() => network.change({ connected: true, reachable: true }))
  expect(loaded()).toBe(at(240))
})
