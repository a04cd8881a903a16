import { useIsFocused } from 'expo-router'
import type { ReactElement } from 'react'
import { PageInFront } from '@/design/screen/PageInFront'
import { Coverable } from '@/platform/covered'

/** Keeps a page, and what it has opened, out of reach for as long as another one lies over it. */
function ScreenCover({ children }: { children: ReactElement }) {
  const onTop = useIsFocused()
  return (
    <PageInFront value={onTop}>
      <Coverable covered={!onTop}>{children}</Coverable>
    </PageInFront>
  )
}

/** The layout of every page, for `screenLayout`. */
export const coverable = ({ children }: { children: ReactElement }) => <ScreenCover>{children}</ScreenCover>
