import { useIsFocused } from 'expo-router'
import type { ReactElement } from 'react'
import { PageInFront } from '@/design/screen/PageInFront'
import { InertPage } from '@/platform/inertPage'

/** Keeps a page, and what it has opened, out of reach for as long as another one lies over it. */
function ScreenCover({ children }: { children: ReactElement }) {
  const onTop = useIsFocused()
  return (
    <PageInFront value={onTop}>
      <InertPage covered={!onTop}>{children}</InertPage>
    </PageInFront>
  )
}

/** The layout of every page, for `screenLayout`. */
export const screenLayout = ({ children }: { children: ReactElement }) => (
  <ScreenCover>{children}</ScreenCover>
)
