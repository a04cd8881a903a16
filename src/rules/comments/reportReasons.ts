import type { ReportInput } from '@/contract/communityInputs'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { commentWords } from './commentWords'

export type ReportReason = ReportInput['reason']

/** The reasons, in the order in which they are offered. */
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

/** Returns the label of a reason, or its code if the app doesn't know it. */
export function reportReasonLabel(code: string, locale: UiLocale): string {
  const reason = REPORT_REASONS.find(known => known === code)
  return reason ? phrase(LABELS[reason], locale) : code
}
