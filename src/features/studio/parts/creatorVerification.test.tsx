import { useState } from 'react'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { useAdultVerification } from '@/client/reads'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { AdultContentField } from './AdultContentField'
import { CreatorVerificationProvider, useCreatorVerificationPending } from './creatorVerification'

jest.mock('@/client/reads', () => ({ useAdultVerification: jest.fn() }))
jest.mock('expo-router', () => ({ router: {}, useIsFocused: () => true, usePathname: () => '/' }))

const proof = (verified: boolean) =>
  jest.mocked(useAdultVerification).mockReturnValue({
    data: { verified, verifiedAt: null, method: null },
    error: null,
    loading: false,
    reload: async () => {},
  } as ReturnType<typeof useAdultVerification>)

type Draft = Record<'first' | 'second', boolean | null>

const Pending = () => <Text>{useCreatorVerificationPending() ? 'pending' : 'clear'}</Text>

function Form() {
  const [draft, setDraft] = useState<Draft>({ first: null, second: null })
  return (
    <CreatorVerificationProvider>
      {(['first', 'second'] as const).map(item => (
        <AdultContentField
          key={item}
          testID={item}
          value={draft[item]}
          onChange={adult => setDraft(before => ({ ...before, [item]: adult }))}
        />
      ))}
      <Text testID="draft">{JSON.stringify(draft)}</Text>
      <Pending />
    </CreatorVerificationProvider>
  )
}

test("once the creator's age is verified, saves the adults-only choices that were waiting for it", () => {
  proof(false)
  const page = (
    <VordaTestProvider>
      <Form />
    </VordaTestProvider>
  )
  const { rerender } = render(page)
  for (const item of ['first', 'second']) {
    fireEvent.press(screen.getByTestId(item))
    fireEvent.press(screen.getByTestId(`${item}-option-adult`))
  }
  expect(screen.getByTestId('draft')).toHaveTextContent('{"first":null,"second":null}')
  screen.getByText('pending')

  proof(true)
  rerender(
    <VordaTestProvider>
      <Form />
    </VordaTestProvider>,
  )
  expect(screen.getByTestId('draft')).toHaveTextContent('{"first":true,"second":true}')
  screen.getByText('clear')
})
