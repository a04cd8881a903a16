import type { ReportInput } from '@/contract/communityInputs'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { commentWords } from './commentWords'

export type ReportReason = ReportInput['reason']

/** In the order in which they are offered. */
export const REPORT_REASONS: readonly ReportReason[] = ['SPAM', 'HARASSMENT', 'SPOILER', 'ILLEGAL', 'OTHER']

const LABELS: Readonly<Record<ReportReason, Phrase>> = {
  SPAM: {
    en: 'Spam',
    ko: '스팸',
    ja: 'スパム',
    'zh-Hant': '垃圾訊息',
    'zh-Hans': '垃圾信息',
    pt: 'Spam',
    es: 'Spam',
  },
  HARASSMENT: {
    en: 'Harassment',
    ko: '괴롭힘',
    ja: '嫌がらせ',
    'zh-Hant': '騷擾',
    'zh-Hans': '骚扰',
    pt: 'Assédio',
    es: 'Acoso',
  },
  SPOILER: commentWords.spoiler,
  ILLEGAL: {
    en: 'Illegal',
    ko: '불법',
    ja: '違法',
    'zh-Hant': '違法',
    'zh-Hans': '违法',
    pt: 'Ilegal',
    es: 'Ilegal',
  },
  OTHER: {
    en: 'Other',
    ko: '기타',
    ja: 'その他',
    'zh-Hant': '其他',
    'zh-Hans': '其他',
    pt: 'Outro',
    es: 'Otro',
  },
}

/** A reason that the app does not know yet shows as its code. */
export function reportReasonLabel(code: string, locale: UiLocale): string {
  const reason = REPORT_REASONS.find(known => known === code)
  return reason ? phrase(LABELS[reason], locale) : code
}
