import { startTransition, use, useRef, useState, useSyncExternalStore, type ReactNode } from 'react'
import { useWindowDimensions, View, type LayoutChangeEvent } from 'react-native'
import { subscribeToNothing } from '@/rules/createStore'
import { WorkScrollContext } from './workScroll'

/** Rows per block. The page opens with one small block; the others render after the first layout. */
const ROWS_PER_BLOCK = 4

/** Rows are rendered up to this distance above and below the window, in window heights. */
const RENDER_DISTANCE = { above: 1, below: 1.5 }

interface VirtualizedRowsProps<Item> {
  items: readonly Item[]
  /** Approximate height of a row in points, used until the rows are measured. */
  rowHeight: number
  renderRow: (item: Item) => ReactNode
}

/** A long list on a work's page. Rows far from the window are replaced by empty space. */
export function VirtualizedRows<Item>({ items, rowHeight, renderRow }: VirtualizedRowsProps<Item>) {
  const blockStarts = items.flatMap((_, index) => (index % ROWS_PER_BLOCK === 0 ? index : []))
  return blockStarts.map(start => (
    <Block
      key={start}
      isFirst={start === 0}
      items={items.slice(start, start + ROWS_PER_BLOCK)}
      rowHeight={rowHeight}
      renderRow={renderRow}
    />
  ))
}

function Block<Item>({
  isFirst,
  items,
  rowHeight,
  renderRow,
}: VirtualizedRowsProps<Item> & { isFirst: boolean }) {
  const scroll = use(WorkScrollContext)
  const { height: windowHeight } = useWindowDimensions()
  const viewRef = useRef<View>(null)
  const [box, setBox] = useState<{ top: number; height: number } | null>(null)

  function isNear() {
    if (!scroll) return true
    if (!box) return isFirst // until the rows are measured, only the first ones render
    const above = scroll.offset() - RENDER_DISTANCE.above * windowHeight
    const below = scroll.offset() + (1 + RENDER_DISTANCE.below) * windowHeight
    return box.top < below && box.top + box.height > above
  }
  const near = useSyncExternalStore(scroll?.subscribe ?? subscribeToNothing, isNear, isNear)

  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    // In a browser, the views of a covered page report a height of 0, which must not replace the measured
    // height.
    if (!viewRef.current || !scroll || layout.height === 0) return
    scroll.measureTop(viewRef.current, top => {
      const updateBox = () => setBox({ top, height: layout.height })
      // Before the first scroll, rows render in a React transition, so that taps are not delayed. Later they
      // render at once, because a transition might have to wait until the viewer stops scrolling.
      if (scroll.offset() > 0) updateBox()
      else startTransition(updateBox)
    })
  }

  return (
    <View
      ref={viewRef}
      testID="rows"
      collapsable={false}
      onLayout={measure}
      style={!near && { height: box?.height ?? items.length * rowHeight }}
    >
      {near && items.map(renderRow)}
    </View>
  )
}
