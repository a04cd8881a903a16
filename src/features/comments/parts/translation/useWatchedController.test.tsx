import { act, renderHook } from '@testing-library/react-native'
import { createCommentTranslations } from '@/rules/comments/createCommentTranslations'
import { CommentTranslationProvider } from './CommentTranslationProvider'
import { useWatchedController } from './useWatchedController'

test('a component that shows translations renders again when automatic translation is turned off', () => {
  const transport = { demand: jest.fn(), status: jest.fn() }
  const controller = createCommentTranslations({ language: 'en', available: true, enabled: true, transport })
  const value = { controller, available: true, enabled: true }
  const { result } = renderHook(() => useWatchedController().controller?.enabled(), {
    wrapper: ({ children }) => (
      <CommentTranslationProvider value={value}>{children}</CommentTranslationProvider>
    ),
  })
  expect(result.current).toBe(true)
  act(() => controller.setEnabled(false))
  expect(result.current).toBe(false)
})
