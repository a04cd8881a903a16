/** The channel that owns a thread. */
export interface CommentChannel {
  id: string
  name: string
  imageUrl?: string | null
}
