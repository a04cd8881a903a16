import type { WorkAsset } from '@/contract/workAssets'

/** The address of a chosen picture, or null. The saved one stands in only while it is chosen and not in the list. */
export function artworkPreview(
  assets: readonly Pick<WorkAsset, 'id' | 'kind' | 'status' | 'previewUrl'>[],
  chosenId: string | null,
  savedId: string | null,
  savedUrl: string | null,
): string | null {
  const chosen = assets.find(({ id }) => id === chosenId)
  if (chosen) return chosen.kind === 'IMAGE' && chosen.status === 'READY' ? chosen.previewUrl : null
  return chosenId === savedId ? savedUrl : null
}
