import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'

/** Viewers follow channels and save series. */
export type RelationshipKind = 'follows' | 'saves'

interface Words {
  /** Label of the button that follows or saves, such as "Follow". */
  off: Phrase
  /** Label of the button after the viewer has followed or saved, such as "Following". */
  on: Phrase
  guest: Phrase
  /** Longer labels, such as "Follow channel", for buttons without a text beside them. */
  fullOff: Phrase
  fullOn: Phrase
}

const following: Phrase = {
  en: 'Following',
  ko: '팔로잉',
  ja: 'フォロー中',
  'zh-Hant': '追蹤中',
  'zh-Hans': '已关注',
  pt: 'Seguindo',
  es: 'Siguiendo',
}

const WORDS: Readonly<Record<RelationshipKind, Words>> = {
  follows: {
    off: {
      en: 'Follow',
      ko: '팔로우',
      ja: 'フォロー',
      'zh-Hant': '追蹤',
      'zh-Hans': '关注',
      pt: 'Seguir',
      es: 'Seguir',
    },
    on: following,
    guest: {
      en: 'Sign in to follow',
      ko: '로그인하고 팔로우',
      ja: 'ログインしてフォロー',
      'zh-Hant': '登入後追蹤',
      'zh-Hans': '登录后关注',
      pt: 'Entrar para seguir',
      es: 'Inicia sesión para seguir',
    },
    fullOff: {
      en: 'Follow channel',
      ko: '채널 팔로우',
      ja: 'チャンネルをフォロー',
      'zh-Hant': '追蹤頻道',
      'zh-Hans': '关注频道',
      pt: 'Seguir canal',
      es: 'Seguir canal',
    },
    fullOn: following,
  },
  saves: {
    off: {
      en: 'Save series',
      ko: '작품 저장',
      ja: '作品を保存',
      'zh-Hant': '收藏作品',
      'zh-Hans': '收藏作品',
      pt: 'Salvar série',
      es: 'Guardar serie',
    },
    on: {
      en: 'Saved',
      ko: '저장됨',
      ja: '保存済み',
      'zh-Hant': '已收藏',
      'zh-Hans': '已收藏',
      pt: 'Na lista',
      es: 'En la lista',
    },
    guest: {
      en: 'Sign in to save',
      ko: '로그인하고 저장',
      ja: 'ログインして保存',
      'zh-Hant': '登入後收藏',
      'zh-Hans': '登录后收藏',
      pt: 'Entrar para salvar',
      es: 'Inicia sesión para guardar',
    },
    fullOff: {
      en: 'My list',
      ko: '보관함',
      ja: 'ライブラリに保存',
      'zh-Hant': '我的收藏',
      'zh-Hans': '我的收藏',
      pt: 'Minha lista',
      es: 'Mi lista',
    },
    fullOn: {
      en: 'In my list',
      ko: '보관함에 있음',
      ja: 'ライブラリに保存済み',
      'zh-Hant': '已在我的收藏',
      'zh-Hans': '已在我的收藏',
      pt: 'Na minha lista',
      es: 'En mi lista',
    },
  },
}

/** Returns the short label, and the longer one for buttons without a text beside them. */
export function relationshipLabels(kind: RelationshipKind, on: boolean, guest: boolean, locale: UiLocale) {
  const words = WORDS[kind]
  return {
    short: phrase(guest ? words.guest : on ? words.on : words.off, locale),
    full: phrase(on ? words.fullOn : words.fullOff, locale),
  }
}
