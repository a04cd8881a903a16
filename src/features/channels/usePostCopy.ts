import { useVorda } from '@/client/useVorda'
import { postCopy, type PostCopy } from '@/rules/channels/postCopy'

export type { PostCopy } from '@/rules/channels/postCopy'

/** Returns the labels and messages of pages that show posts, in the viewer's language. */
export function usePostCopy(): PostCopy {
  const { locale } = useVorda()
  return postCopy(locale)
}
