import type { WorkAsset } from '@/contract/workAssets'

/** What was uploaded, also where a picture that the service has cut out of it stands in its place. */
export const uploadedFile = ({ id, sourceAssetId, displayName }: WorkAsset) => ({
  id: sourceAssetId ?? id,
  displayName,
})
