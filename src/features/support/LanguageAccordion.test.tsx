import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createVordaStore } from '@/client/context/createVordaStore'
import { VordaContext } from '@/client/context/vordaContext'
import type { UiLocale } from '@/copy/locales'
import { ToastContext } from '@/design/toast/useToast'
import { LanguageAccordion } from './LanguageAccordion'

test('a language that could not be set is said where the viewer looks, and the list stays for another try', async () => {
  const toast = jest.fn()
  const setLocale = jest.fn(async (_locale: UiLocale) => {}).mockRejectedValueOnce(new Error('lost'))
  const actions = { setLocale, refresh: async () => true, keepViewer: () => {}, resetSession: () => {} }
  render(
    <VordaContext value={createVordaStore('en', actions).get()}>
      <ToastContext value={toast}>
        <LanguageAccordion />
      </ToastContext>
    </VordaContext>,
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
