import type { Phrase } from '../phrase'

export const PUSH_TEXTS = {
  channel: {
    en: 'Notifications',
    ko: '알림',
    ja: '通知',
    'zh-Hant': '通知',
    'zh-Hans': '通知',
    pt: 'Notificações',
    es: 'Notificaciones',
  },
  notTurnedOn: {
    en: "New episodes couldn't be turned on. Turn them on again in the notification settings.",
    ko: '새 에피소드 알림을 켜지 못했어요. 알림 설정에서 다시 켜 주세요.',
    ja: '新しいエピソードのお知らせをオンにできませんでした。通知設定でもう一度オンにしてください。',
    'zh-Hant': '無法開啟新集數通知。請到通知設定重新開啟。',
    'zh-Hans': '无法开启新集数通知。请到通知设置重新开启。',
    pt: 'Não foi possível ativar os avisos de novos episódios. Ative-os de novo nas configurações de notificações.',
    es: 'No se pudieron activar los avisos de nuevos episodios. Actívalos de nuevo en los ajustes de notificaciones.',
  },
  notConnected: {
    en: "Couldn't connect notifications on this phone. Try again in a moment.",
    ko: '이 휴대폰의 알림을 연결하지 못했어요. 잠시 후 다시 시도해 주세요.',
    ja: 'このスマートフォンの通知を接続できませんでした。しばらくしてからもう一度お試しください。',
    'zh-Hant': '無法連接這支手機的通知。請稍後再試。',
    'zh-Hans': '无法连接这部手机的通知。请稍后再试。',
    pt: 'Não foi possível conectar as notificações neste celular. Tente novamente mais tarde.',
    es: 'No se pudieron conectar las notificaciones en este teléfono. Inténtalo de nuevo más tarde.',
  },
  turnOnFirst: {
    en: 'Turn on notifications for VORDA first.',
    ko: 'VORDA 알림을 먼저 켜 주세요.',
    ja: '先にVORDAの通知をオンにしてください。',
    'zh-Hant': '請先開啟 VORDA 通知。',
    'zh-Hans': '请先开启 VORDA 通知。',
    pt: 'Ative primeiro as notificações do VORDA.',
    es: 'Activa primero las notificaciones de VORDA.',
  },
} satisfies Record<string, Phrase>
