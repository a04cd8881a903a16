import { files } from '@/platform/files'
import { clearHomeSnapshot, keepHomeSnapshotFor, type SnapshotStore } from '@/rules/catalog/homeSnapshot'

const NAME = 'vorda-home-catalog.json'

/** Where the home screen keeps its last content for the next start. */
export const homeSnapshotFile: SnapshotStore = {
  read: () => files.cache.read(NAME),
  write: text => files.cache.write(NAME, text),
  remove: () => files.cache.remove(NAME),
}

/** Forgets the content that was saved for anybody but this viewer; null is a guest. */
export const settleHomeSnapshot = (viewerId: string | null) => keepHomeSnapshotFor(homeSnapshotFile, viewerId)

export const forgetHomeSnapshot = () => clearHomeSnapshot(homeSnapshotFile)
