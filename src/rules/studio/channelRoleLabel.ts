import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'

const ROLES: ReadonlyMap<string, Phrase> = new Map([
  [
    'OWNER',
    {
      en: 'OWNER',
      ko: '소유자',
      ja: 'オーナー',
      'zh-Hant': '擁有者',
      'zh-Hans': '所有者',
      pt: 'Proprietário',
      es: 'Propietario',
    },
  ],
  [
    'EDITOR',
    {
      en: 'EDITOR',
      ko: '편집자',
      ja: '編集者',
      'zh-Hant': '編輯者',
      'zh-Hans': '编辑者',
      pt: 'Editor',
      es: 'Editor',
    },
  ],
])

export function channelRoleLabel(role: string | null | undefined, locale: UiLocale = 'en'): string {
  const label = ROLES.get(role ?? '')
  return label ? phrase(label, locale) : (role ?? '')
}
