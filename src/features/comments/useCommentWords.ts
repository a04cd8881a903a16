import { useVorda } from '@/client/useVorda'
import { commentWords, type CommentWord } from '@/rules/comments/commentWords'
import { phrase } from '@/rules/phrase'

/** The words of the comments in the viewer's language. */
export function useCommentWords() {
  const { locale } = useVorda()
  return (word: CommentWord, values?: Readonly<Record<string, string | number>>) =>
    phrase(commentWords[word], locale, values)
}
