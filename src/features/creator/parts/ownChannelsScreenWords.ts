import type { Phrase } from '@/rules/phrase'
import { PAGE_NAMES } from '../pageNames'

export const OWN_CHANNELS_SCREEN_WORDS = {
  title: PAGE_NAMES.yourChannels,
  about: {
    en: 'Choose a channel for your stories. Your personal coins stay with your account.',
    ko: '작품을 올릴 채널을 고르세요. 개인 코인은 계정에 그대로 남습니다.',
    ja: '作品を公開するチャンネルを選んでください。個人のコインはアカウントに残ります。',
    'zh-Hant': '選擇要上架作品的頻道。你的個人金幣仍留在帳號中。',
    'zh-Hans': '选择要上架作品的频道。你的个人金币仍留在账号中。',
    pt: 'Escolha um canal para suas histórias. Suas moedas pessoais continuam na sua conta.',
    es: 'Elige un canal para tus historias. Tus monedas personales siguen en tu cuenta.',
  },
  manage: {
    en: 'Manage channel',
    ko: '채널 관리',
    ja: 'チャンネルを管理',
    'zh-Hant': '管理頻道',
    'zh-Hans': '管理频道',
    pt: 'Gerenciar canal',
    es: 'Administrar canal',
  },
  first: {
    en: 'Create your first channel to use Creator Center.',
    ko: '크리에이터 센터를 쓰려면 첫 채널을 만드세요.',
    ja: 'クリエイターセンターを使うには、最初のチャンネルを作成してください。',
    'zh-Hant': '建立第一個頻道，即可使用創作者中心。',
    'zh-Hans': '创建第一个频道，即可使用创作者中心。',
    pt: 'Crie seu primeiro canal para usar a central do criador.',
    es: 'Crea tu primer canal para usar el centro de creadores.',
  },
  create: {
    en: 'Create channel',
    ko: '채널 만들기',
    ja: 'チャンネルを作成',
    'zh-Hant': '建立頻道',
    'zh-Hans': '创建频道',
    pt: 'Criar canal',
    es: 'Crear canal',
  },
} satisfies Record<string, Phrase>
