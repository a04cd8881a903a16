import { fireEvent, render, screen } from '@testing-library/react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { links } from '@/platform/links'
import { HelpCenterLink } from './HelpCenterLink'

test("opens the help center in the viewer's language, and says so if that fails", async () => {
  const open = jest.spyOn(links, 'open').mockRejectedValueOnce(new Error('no browser'))
  render(
    <VordaTestProvider>
      <HelpCenterLink />
    </VordaTestProvider>,
  )
  fireEvent.press(screen.getByTestId('help-center-link'))
  const failed = await screen.findByText('Unable to open help. Try again.')
  fireEvent.press(screen.getByTestId('help-center-link'))
  expect(failed).not.toBeOnTheScreen()
  expect(open).toHaveBeenLastCalledWith(expect.stringMatching(/\/en\/docs\/$/))
})
