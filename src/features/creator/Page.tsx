import type { ReactNode } from 'react'
import { Title } from '@/design/pieces/Title'
import { Screen } from '@/design/screen/Screen'

interface PageProps {
  title: string
  children?: ReactNode
  /** Shown above the title, such as the studio's header. */
  head?: ReactNode
  testID?: string
}

/** A page with a creator's form. The focused field scrolls above the keyboard. */
export const Page = ({ title, children, head, testID }: PageProps) => (
  <Screen testID={testID}>
    {head}
    <Title>{title}</Title>
    {children}
  </Screen>
)
