import type { PublicConfig } from '@/contract/viewer'
import type { TextFunction } from '@/copy/inline'

type Delivery = PublicConfig['emailDelivery'] | null | undefined

const isSent = (delivery: Delivery) => delivery === 'SMTP' || delivery === 'RESEND'

const capturedText = (t: TextFunction) =>
  t(
    'The message was captured locally. No email was sent. Ask the development operator for the captured link.',
    '메일은 보내지 않고 이 환경에 저장했어요. 저장된 링크는 개발 담당자에게 요청해 주세요.',
    'メールは送信せず、この環境に保存しました。保存されたリンクは開発担当者にお問い合わせください。',
    {
      'zh-Hant': '郵件已存放在本機，沒有寄出。請向開發人員索取連結。',
      'zh-Hans': '邮件已保存在本地，没有发出。请向开发人员索取链接。',
      pt: 'A mensagem ficou guardada neste ambiente e não foi enviada. Peça o link à equipe de desenvolvimento.',
      es: 'El mensaje quedó guardado en este entorno y no se envió. Pide el enlace al equipo de desarrollo.',
    },
  )

const unavailableText = (t: TextFunction) =>
  t(
    'Email delivery is unavailable in this environment.',
    '이 환경에서는 메일을 보낼 수 없어요.',
    'この環境ではメールを送信できません。',
    {
      'zh-Hant': '此環境無法寄送電子郵件。',
      'zh-Hans': '此环境无法发送邮件。',
      pt: 'O envio de e-mails não está disponível neste ambiente.',
      es: 'El envío de correos no está disponible en este entorno.',
    },
  )

/**
 * Returns the text that says whether the viewer gets the email with the link. `sent` is true after the email
 * was requested.
 */
export function deliveryMessage(delivery: Delivery, t: TextFunction, sent: boolean): string {
  if (delivery === 'LOCAL') {
    return sent
      ? capturedText(t)
      : t(
          'Email messages are captured locally in this environment. No email is sent.',
          '이 환경에서는 메일을 보내지 않고 저장만 해요.',
          'この環境ではメールを送信せず、保存だけを行います。',
          {
            'zh-Hant': '此環境只會存放郵件，不會寄出。',
            'zh-Hans': '此环境只会保存邮件，不会发出。',
            pt: 'Neste ambiente, os e-mails ficam guardados e não são enviados.',
            es: 'En este entorno, los correos se guardan y no se envían.',
          },
        )
  }
  if (!isSent(delivery)) return unavailableText(t)
  return sent
    ? t(
        'Check your inbox for the link.',
        '메일함에서 링크를 확인해 주세요.',
        '届いたメールのリンクをご確認ください。',
        {
          'zh-Hant': '請到收件匣查看連結。',
          'zh-Hans': '请在收件箱中查看链接。',
          pt: 'Procure o link na sua caixa de entrada.',
          es: 'Busca el enlace en tu bandeja de entrada.',
        },
      )
    : t(
        'Email delivery is configured. VORDA will send the link to your inbox.',
        'VORDA가 메일로 링크를 보내 드려요.',
        'VORDAからメールでリンクをお送りします。',
        {
          'zh-Hant': 'VORDA 會將連結寄到你的信箱。',
          'zh-Hans': 'VORDA 会将链接发送到你的邮箱。',
          pt: 'O VORDA vai enviar o link para o seu e-mail.',
          es: 'VORDA enviará el enlace a tu correo.',
        },
      )
}

export function resendMessage(delivery: Delivery, t: TextFunction): string {
  if (delivery === 'LOCAL') return capturedText(t)
  if (!isSent(delivery)) return unavailableText(t)
  return t(
    'Check your inbox and spam folder for the link. VORDA sends at most one verification link every 10 minutes.',
    '받은편지함과 스팸함에서 링크를 확인해 주세요. 인증 링크는 10분에 한 번만 보내 드려요.',
    '受信トレイと迷惑メールフォルダーでリンクをご確認ください。確認リンクの送信は10分に1回までです。',
    {
      'zh-Hant': '請到收件匣和垃圾郵件匣查看連結。驗證連結每 10 分鐘最多寄送一次。',
      'zh-Hans': '请在收件箱和垃圾邮件中查看链接。验证链接每 10 分钟最多发送一次。',
      pt: 'Procure o link na caixa de entrada e no spam. O VORDA envia no máximo um link de verificação a cada 10 minutos.',
      es: 'Busca el enlace en tu bandeja de entrada y en spam. VORDA envía como máximo un enlace de verificación cada 10 minutos.',
    },
  )
}
