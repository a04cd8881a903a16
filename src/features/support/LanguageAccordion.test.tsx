import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { UiLocale } from '@/copy/locales'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { ToastContext } from '@/design/toast/useToast'
import { LanguageAccordion } from './LanguageAccordion'

test('a failed change of the language shows a toast and keeps the list open for another try', async () => {
  const toast = jest.fn()
  const setLocale = jest.fn(async (_locale: UiLocale) => {}).mockRejectedValueOnce(new Error('lost'))
  render(
    <VordaTestProvider actions={{ setLocale }}>
      <ToastContext value={toast}>
        <LanguageAccordion />
      </ToastContext>
    </VordaTestProvider>,
  )
  const korean = () => screen.queryByRole('radio', { name: '한국어' })
  const pick = () => act(async () => fireEvent.press(screen.getByRole('radio', { name: '한국어' })))
  fireEvent.press(screen.getByRole('button', { name: 'Language: English' }))
  await pick()
  expect(toast).toHaveBeenCalledTimes(1)
  expect(korean()).toBeTruthy()

  await pick()
  expect(setLocale).toHaveBeenLastCalledWith('ko')
  expect(toast).toHaveBeenCalledTimes(1)
  expect(korean()).toBeNull()
})
