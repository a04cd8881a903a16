import { render, screen } from '@testing-library/react-native'
import { useWords } from '@/client/useWords'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { controlId } from '@/rules/controlId'
import { StudioButton } from './StudioButton'
import { useStudioText } from './useStudioText'

const rest = { ja: '', 'zh-Hant': '', 'zh-Hans': '', pt: '', es: '' }
const WORDS = { add: { ...rest, en: 'Add link', ko: '링크 추가' } }
const OTHERS = { play: { ...rest, en: 'Play', ko: '재생' } }

function Studio() {
  const say = useStudioText(WORDS)
  return <StudioButton onPress={() => {}}>{say('add')}</StudioButton>
}
const Page = () => useWords(OTHERS)('play')

test('a button in the studio has the same test id in every language', () => {
  render(
    <VordaTestProvider locale="ko">
      <Studio />
      <Page />
    </VordaTestProvider>,
  )
  expect(screen.getByTestId('button-add-link')).toHaveTextContent('링크 추가')
  expect(controlId('재생')).toBe('')
})
