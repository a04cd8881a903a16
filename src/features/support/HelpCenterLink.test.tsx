import { fireEvent, render, screen } from '@testing-library/react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { links } from '@/platform/links'
import { HelpCenterLink } from './HelpCenterLink'

test("opens the help center in the viewer's language, and says so if that fails", async () => {
  const open = jest.spyOn(links, 'open').mockRejectedValueOnce(new Error('no browser'))
  render(
    <VordaTestProvider locale="es">
      <HelpCenterLink />
    </VordaTestProvider>,
  )
  fireEvent.press(screen.getByTestId('help-center-link'))
  const failed = await screen.findByText('No se pudo abrir la ayuda. Inténtalo de nuevo.')
  fireEvent.press(screen.getByTestId('help-center-link'))
  expect(failed).not.toBeOnTheScreen()
  expect(open).toHaveBeenLastCalledWith(expect.stringMatching(/\/es\/docs\/$/))
})
