import { useEffect, useRef, type ReactNode } from 'react'
import { StyleSheet, type ScrollView } from 'react-native'
import { useScrollEndSource } from '@/design/screen/useScrollEndSource'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'

interface SheetListProps {
  /** Reads on, near the end. */
  more: (() => void) | null
  /** A comment is on its way to the top of the list. */
  sending: boolean
  children: ReactNode
}

export function SheetList({ more, sending, children }: SheetListProps) {
  const { subscribe, scrollProps } = useScrollEndSource()
  const list = useRef<ScrollView>(null)
  useEffect(() => {
    if (sending) list.current?.scrollTo({ y: 0, animated: true })
  }, [sending])
  useEffect(() => (more ? subscribe(more) : undefined), [subscribe, more])
  return (
    <SheetScrollView ref={list} {...scrollProps} contentContainerStyle={styles.list}>
      {children}
    </SheetScrollView>
  )
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: theme.space[8], paddingHorizontal: web.gutter, paddingBottom: theme.space[16] },
})
