import { render, screen } from '@testing-library/react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { AssetSelect } from './AssetSelect'

const show = (value: string | null) =>
  render(<AssetSelect label="Poster" kind="IMAGE" assets={[]} value={value} onChange={() => {}} />, {
    wrapper: VordaTestProvider,
  })

test('shows "Not linked" only when no file is linked, even if the list of files has not loaded', () => {
  show('a1')
  expect(screen.queryByText('Not linked')).toBeNull()
  expect(screen.queryByText(/^No ready image yet/)).toBeNull()
  show(null)
  screen.getByText('Not linked')
  screen.getByText(/^No ready image yet/)
})
