import { startTransition, use, useRef, useState, useSyncExternalStore, type ReactNode } from 'react'
import { useWindowDimensions, View, type LayoutChangeEvent } from 'react-native'
import { neverChanges } from '@/rules/createStore'
import { WorkScrollContext } from './workScroll'

/** Rows per block. The page opens with one small block; the others render after the first layout. */
const ROWS = 4

/** How far beyond the edges of the window rows are drawn, in window heights. */
const REACH = { above: 1, below: 1.5 }

interface RowBlocksProps<Item> {
  items: readonly Item[]
  /** Approximate height of a row in points, used until the rows are measured. */
  rowHeight: number
  renderRow: (item: Item) => ReactNode
}

/** A long list on a work's page. Rows far from the window are replaced by empty space. */
export function RowBlocks<Item>({ items, rowHeight, renderRow }: RowBlocksProps<Item>) {
  const starts = items.flatMap((_, index) => (index % ROWS === 0 ? index : []))
  return starts.map(start => (
    <Block
      key={start}
      first={start === 0}
      items={items.slice(start, start + ROWS)}
      rowHeight={rowHeight}
      renderRow={renderRow}
    />
  ))
}

function Block<Item>({ first, items, rowHeight, renderRow }: RowBlocksProps<Item> & { first: boolean }) {
  const scroll = use(WorkScrollContext)
  const { height: screen } = useWindowDimensions()
  const view = useRef<View>(null)
  const [box, setBox] = useState<{ top: number; height: number } | null>(null)

  function isNear() {
    if (!scroll) return true
    if (!box) return first
    const above = scroll.offset() - REACH.above * screen
    const below = scroll.offset() + (1 + REACH.below) * screen
    return box.top < below && box.top + box.height > above
  }
  const near = useSyncExternalStore(scroll?.subscribe ?? neverChanges, isNear, isNear)

  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    /** In a browser, the views of a covered page report a height of 0. */
    if (!view.current || !scroll || layout.height === 0) return
    const learn = (top: number) => setBox({ top, height: layout.height })
    /**
     * Before the first scroll, rows render in a transition, so that taps are not delayed. Later they render
     * at once, as scrolling could delay a transition for long.
     */
    scroll.topOf(view.current, top => (scroll.offset() > 0 ? learn(top) : startTransition(() => learn(top))))
  }

  return (
    <View
      ref={view}
      testID="rows"
      collapsable={false}
      onLayout={measure}
      style={!near && { height: box?.height ?? items.length * rowHeight }}
    >
      {near && items.map(renderRow)}
    </View>
  )
}
