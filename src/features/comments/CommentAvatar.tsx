import { KAvatar } from '@/design/kit/KAvatar'

export const COMMENT_AVATAR_SIZE = { comment: 36, reply: 28, composer: 32 } as const

interface CommentAvatarProps {
  name: string
  imageUrl?: string | null
  size?: keyof typeof COMMENT_AVATAR_SIZE
  /** Gives the background a neutral grey instead of a tint. Used beside the comment field. */
  neutral?: boolean
}

export const CommentAvatar = ({ name, imageUrl, size = 'comment', neutral = false }: CommentAvatarProps) => (
  <KAvatar
    name={name}
    imageUrl={imageUrl}
    size={COMMENT_AVATAR_SIZE[size]}
    tone={neutral ? 'neutral' : 'tint'}
  />
)
