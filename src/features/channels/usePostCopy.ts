import { useVorda } from '@/client/useVorda'
import { postCopy, type PostCopy } from '@/rules/channels/postCopy'

export type { PostCopy } from '@/rules/channels/postCopy'

/** The texts around posts, in the viewer's language. */
export function usePostCopy(): PostCopy {
  const { locale } = useVorda()
  return postCopy(locale)
}
