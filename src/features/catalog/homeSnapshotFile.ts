import { files } from '@/platform/files'
import { clearHomeSnapshot, keepHomeSnapshotFor, type HomeSnapshotStore } from '@/rules/catalog/homeSnapshot'

const NAME = 'vorda-home-catalog.json'

/** Stores the home screen's last catalog, which it shows at the next start. */
export const homeSnapshotFile: HomeSnapshotStore = {
  read: () => files.cache.read(NAME),
  write: text => files.cache.write(NAME, text),
  remove: () => files.cache.remove(NAME),
}

/** Deletes the stored catalog unless it was saved for this viewer. For a guest, `viewerId` is null. */
export const settleHomeSnapshot = (viewerId: string | null) => keepHomeSnapshotFor(homeSnapshotFile, viewerId)

export const forgetHomeSnapshot = () => clearHomeSnapshot(homeSnapshotFile)
