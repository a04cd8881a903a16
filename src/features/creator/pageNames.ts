import type { Phrase } from '@/rules/phrase'

/** Names of the creators' pages, for their titles and for links to them. */
export const PAGE_NAMES = {
  creatorCenter: {
    en: 'Creator Center',
    ko: '크리에이터 센터',
    ja: 'クリエイターセンター',
    'zh-Hant': '創作者中心',
    'zh-Hans': '创作者中心',
    pt: 'Central do criador',
    es: 'Centro de creadores',
  },
  yourChannels: {
    en: 'Your channels',
    ko: '내 채널',
    ja: 'マイチャンネル',
    'zh-Hant': '你的頻道',
    'zh-Hans': '你的频道',
    pt: 'Seus canais',
    es: 'Tus canales',
  },
  settings: {
    en: 'Settings & team',
    ko: '설정·팀',
    ja: '設定とチーム',
    'zh-Hant': '設定與團隊',
    'zh-Hans': '设置与团队',
    pt: 'Configurações e equipe',
    es: 'Configuración y equipo',
  },
} satisfies Record<string, Phrase>
