import type { WorkAsset } from '@/contract/workAssets'

/**
 * Returns the URL of the chosen picture, or null if there is none to show. `savedUrl` is used if the saved
 * picture is chosen but missing from `assets`.
 */
export function artworkPreview(
  assets: readonly Pick<WorkAsset, 'id' | 'kind' | 'status' | 'previewUrl'>[],
  chosenId: string | null,
  savedId: string | null,
  savedUrl: string | null,
): string | null {
  const chosenAsset = assets.find(({ id }) => id === chosenId)
  if (chosenAsset)
    return chosenAsset.kind === 'IMAGE' && chosenAsset.status === 'READY' ? chosenAsset.previewUrl : null
  return chosenId === savedId ? savedUrl : null
}
