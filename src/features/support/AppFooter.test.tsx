import { fireEvent, screen } from '@testing-library/react-native'
import { currentPath, openPage } from '@/design/fixtures/openPage'
import { openedUrls } from '@/platform/links/fake'
import { AppFooter } from './AppFooter'

test('the footer opens the support page and the help center, and shows who runs the service', async () => {
  openPage('/', { pages: { index: AppFooter, support: () => null } })
  fireEvent.press(await screen.findByText('Help center'))
  expect(openedUrls).toEqual([expect.stringMatching(/\/en\/docs\/$/)])
  fireEvent.press(screen.getByTestId('footer-company'))
  expect(screen.getByTestId('footer-operator')).toBeOnTheScreen()
  fireEvent.press(screen.getByTestId('footer-support'))
  expect(currentPath()).toBe('/support')
})
