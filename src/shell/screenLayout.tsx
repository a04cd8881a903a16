import { useIsFocused } from 'expo-router'
import type { ReactElement } from 'react'
import { PageInFrontContext } from '@/design/screen/PageInFrontContext'
import { InertPage } from '@/platform/inertPage'

/** Makes a page, and sheets that it has opened, inaccessible while another page is on top. */
function ScreenCover({ children }: { children: ReactElement }) {
  const isOnTop = useIsFocused()
  return (
    <PageInFrontContext value={isOnTop}>
      <InertPage covered={!isOnTop}>{children}</InertPage>
    </PageInFrontContext>
  )
}

/** Wraps every page. Pass it to a navigator as `screenLayout`. */
export const screenLayout = ({ children }: { children: ReactElement }) => (
  <ScreenCover>{children}</ScreenCover>
)
