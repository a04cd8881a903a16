import { useVorda } from '@/client/useVorda'
import { postCopy, type PostCopy } from '@/rules/channels/postCopy'

export type { PostCopy } from '@/rules/channels/postCopy'

/** The words around posts. The same set until the language changes, so screens may hand it on. */
export function usePostCopy(): PostCopy {
  const { locale } = useVorda()
  return postCopy(locale)
}
