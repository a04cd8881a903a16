import { ShelfSkeleton } from './ShelfSkeleton'

export function LibrarySkeleton() {
  return (
    <>
      <ShelfSkeleton />
      <ShelfSkeleton />
    </>
  )
}
