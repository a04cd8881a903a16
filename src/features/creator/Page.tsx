import type { ReactNode } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'

interface PageProps {
  title: string
  children?: ReactNode
  /** Stands above the title, such as the studio's header. */
  head?: ReactNode
  testID?: string
}

/** A page with a creator's form. What is being written stays above the keyboard. */
export function Page({ title, children, head, testID }: PageProps) {
  const { viewer, ready } = useVorda()
  const { fontScale } = useWindowDimensions()
  return (
    <Screen testID={testID}>
      {/* There a toast tells those whose session has ended that what they wrote is kept. */}
      {ready && !viewer && <View style={{ height: TOAST * fontScale }} />}
      {head}
      <Title>{title}</Title>
      {children}
    </Screen>
  )
}

const TOAST = 80
