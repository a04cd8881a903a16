import type { CommunityComment } from '@/contract/comments'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'

const DELETED_USER: Phrase = {
  en: 'Deleted user',
  ko: '탈퇴한 사용자',
  ja: '退会したユーザー',
  'zh-Hant': '已刪除的使用者',
  'zh-Hans': '已注销的用户',
  pt: 'Usuário excluído',
  es: 'Usuario eliminado',
}

export const communityAuthorName = (
  author: Readonly<{ name: string; deleted?: boolean }>,
  locale: UiLocale,
): string => (author.deleted ? phrase(DELETED_USER, locale) : author.name)

type Authored = Pick<CommunityComment, 'author' | 'channel'>

export const commentAuthorName = ({ channel, author }: Authored, locale: UiLocale): string =>
  channel ? channel.name : communityAuthorName(author, locale)

export function commentAuthorImage({ channel, author }: Authored): string | null {
  if (channel) return channel.imageUrl
  return author.deleted ? null : (author.imageUrl ?? null)
}
