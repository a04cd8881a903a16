import { useIsFocused } from 'expo-router'
import type { ReactElement } from 'react'
import { Coverable } from '@/platform/covered'

/** Keeps a page out of reach for as long as another one lies over it. */
export function ScreenCover({ children }: { children: ReactElement }) {
  const onTop = useIsFocused()
  return <Coverable covered={!onTop}>{children}</Coverable>
}
