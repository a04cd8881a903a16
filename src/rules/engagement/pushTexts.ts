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
  onThisPhone: {
    en: 'VORDA notifications',
    ko: 'VORDA 알림',
    ja: 'VORDAの通知',
    'zh-Hant': 'VORDA 通知',
    'zh-Hans': 'VORDA 通知',
    pt: 'Notificações do VORDA',
    es: 'Notificaciones de VORDA',
  },
  onThisPhoneHelp: {
    en: 'Allow notifications on this phone. Account and channel choices are kept while delivery is off.',
    ko: '이 휴대폰에서 알림을 받아요. 꺼도 계정·채널별 선택은 유지돼요.',
    ja: 'この端末で通知を受け取ります。オフにしても、アカウントやチャンネルごとの選択は残ります。',
    'zh-Hant': '在這支手機上接收通知。關閉後，帳號與頻道的選擇仍會保留。',
    'zh-Hans': '在这部手机上接收通知。关闭后，账号与频道的选择仍会保留。',
    pt: 'Receba notificações neste celular. As escolhas da conta e dos canais são mantidas quando estão desativadas.',
    es: 'Recibe notificaciones en este celular. Las opciones de la cuenta y de los canales se conservan aunque estén desactivadas.',
  },
  notTurnedOn: {
    en: "New episodes couldn't be turned on. Turn them on again in the notification settings.",
    ko: '새 에피소드 알림을 켜지 못했어요. 알림 설정에서 다시 켜 주세요.',
    ja: '新しいエピソードのお知らせをオンにできませんでした。通知設定でもう一度オンにしてください。',
    'zh-Hant': '無法開啟新集數通知。請到通知設定重新開啟。',
    'zh-Hans': '无法开启新集数通知。请到通知设置重新开启。',
    pt: 'Não foi possível ativar os avisos de novos episódios. Ative-os de novo nas configurações de notificações.',
    es: 'No se pudieron activar los avisos de nuevos episodios. Actívalos de nuevo en la configuración de notificaciones.',
  },
  notConnected: {
    en: "Couldn't connect notifications on this phone. Try again in a moment.",
    ko: '이 휴대폰의 알림을 연결하지 못했어요. 잠시 후 다시 시도해 주세요.',
    ja: 'この端末の通知を接続できませんでした。しばらくしてからもう一度お試しください。',
    'zh-Hant': '無法連接這支手機的通知。請稍後再試。',
    'zh-Hans': '无法连接这部手机的通知。请稍后再试。',
    pt: 'Não foi possível conectar as notificações neste celular. Tente novamente mais tarde.',
    es: 'No se pudieron conectar las notificaciones en este celular. Inténtalo de nuevo más tarde.',
  },
} satisfies Record<string, Phrase>
