import { PRIVACY_POLICY_LABEL } from '../attribution/appAnalyticsTexts'

/** The app's own summary of its terms and its privacy policy. */
export const legalTexts = {
  heading: {
    en: 'Privacy policy and terms of service',
    ko: '개인정보처리방침과 이용약관',
    ja: 'プライバシーポリシーと利用規約',
    'zh-Hant': '隱私權政策與服務條款',
    'zh-Hans': '隐私政策与服务条款',
    pt: 'Política de privacidade e termos de serviço',
    es: 'Política de privacidad y términos de servicio',
  },
  privacy: PRIVACY_POLICY_LABEL,
  terms: {
    en: 'Terms of service',
    ko: '이용약관',
    ja: '利用規約',
    'zh-Hant': '服務條款',
    'zh-Hans': '服务条款',
    pt: 'Termos de serviço',
    es: 'Términos de servicio',
  },
  deletion: {
    en: 'How to delete your account',
    ko: '계정 삭제 방법',
    ja: 'アカウントの削除方法',
    'zh-Hant': '如何刪除帳號',
    'zh-Hans': '如何删除账号',
    pt: 'Como excluir sua conta',
    es: 'Cómo eliminar tu cuenta',
  },
  data: {
    en: 'VORDA uses your email, profile and viewing activity to sign you in, play stories and keep your library. We do not sell your data or share viewing history with advertisers.',
    ko: 'VORDA는 로그인, 작품 재생, 보관함 유지를 위해 이메일과 프로필, 시청 활동을 사용해요. 데이터를 판매하거나 시청 기록을 광고주와 공유하지 않아요.',
    ja: 'VORDAは、ログイン、作品の再生、ライブラリの保存のために、メールアドレス、プロフィール、視聴履歴を使用します。データを販売したり、視聴履歴を広告主と共有したりすることはありません。',
    'zh-Hant':
      'VORDA 會使用你的電子郵件、個人檔案和觀看紀錄，讓你登入、觀看作品並保留收藏庫。我們不會出售你的資料，也不會與廣告主分享觀看紀錄。',
    'zh-Hans':
      'VORDA 会使用你的邮箱、个人资料和观看记录，让你登录、观看作品并保留收藏库。我们不会出售你的数据，也不会与广告主分享观看记录。',
    pt: 'O VORDA usa seu e-mail, perfil e atividade de visualização para entrar na sua conta, reproduzir histórias e manter sua coleção. Não vendemos seus dados nem compartilhamos seu histórico com anunciantes.',
    es: 'VORDA usa tu correo, tu perfil y tu actividad para iniciar tu sesión, reproducir historias y conservar tu colección. No vendemos tus datos ni compartimos tu historial con anunciantes.',
  },
  deletionSteps: {
    en: 'In the app, open Settings › Advanced settings › Delete account. Deletion is scheduled after a 5-day grace period. Sign in again and choose "Keep my account" before then to cancel. Records the law requires us to keep are stored without your identity.',
    ko: '앱에서 설정 › 고급 설정 › 계정 삭제를 여세요. 5일의 유예 기간이 지나면 삭제돼요. 그 전에 다시 로그인해 “계정 유지하기”를 고르면 취소할 수 있어요. 법에 따라 보관해야 하는 기록은 누구의 것인지 알 수 없게 보관해요.',
    ja: 'アプリで「設定 › 詳細設定 › アカウントを削除」を開きます。5日間の猶予期間のあとに削除されます。それまでにもう一度ログインして「アカウントを残す」を選ぶと、取り消せます。法律で保存が義務づけられた記録は、本人を特定できない形で保存します。',
    'zh-Hant':
      '在 App 中開啟「設定 › 進階設定 › 刪除帳號」。5 天的緩衝期過後才會刪除。在此之前重新登入並選擇「保留我的帳號」即可取消。依法必須保留的紀錄會去除身分資訊後保存。',
    'zh-Hans':
      '在应用中打开“设置 › 高级设置 › 删除账号”。5 天的缓冲期过后才会删除。在此之前重新登录并选择“保留账号”即可取消。依法必须保留的记录会去除身份信息后保存。',
    pt: 'No app, abra Configurações › Configurações avançadas › Excluir conta. A exclusão acontece após um prazo de 5 dias. Para cancelar, entre de novo antes disso e escolha “Manter minha conta”. Os registros que a lei nos obriga a guardar ficam sem a sua identidade.',
    es: 'En la app, abre Configuración › Configuración avanzada › Eliminar cuenta. La cuenta se elimina tras un plazo de 5 días. Para cancelar, vuelve a iniciar sesión antes y elige “Conservar mi cuenta”. Los registros que la ley nos obliga a guardar se conservan sin tu identidad.',
  },
  community: {
    en: 'Comments and uploads must follow our community rules. You can report a comment or block a user from the comment menu.',
    ko: '댓글과 업로드는 커뮤니티 규칙을 따라야 해요. 댓글 메뉴에서 댓글을 신고하거나 사용자를 차단할 수 있어요.',
    ja: 'コメントやアップロードは、コミュニティのルールを守る必要があります。コメントのメニューから、コメントの報告やユーザーのブロックができます。',
    'zh-Hant': '留言和上傳內容必須遵守社群規則。你可以從留言選單檢舉留言或封鎖使用者。',
    'zh-Hans': '评论和上传内容必须遵守社区规则。你可以从评论菜单举报评论或屏蔽用户。',
    pt: 'Comentários e envios devem seguir as regras da comunidade. Você pode denunciar um comentário ou bloquear alguém no menu do comentário.',
    es: 'Los comentarios y lo que se sube deben seguir las reglas de la comunidad. Puedes denunciar un comentario o bloquear a alguien desde el menú del comentario.',
  },
  fullTerms: {
    en: 'Read the full Terms of service',
    ko: '이용약관 전문 보기',
    ja: '利用規約の全文を読む',
    'zh-Hant': '閱讀完整服務條款',
    'zh-Hans': '阅读完整服务条款',
    pt: 'Ler os termos de serviço completos',
    es: 'Leer los términos de servicio completos',
  },
  fullPolicy: {
    en: 'Read the full privacy policy',
    ko: '개인정보처리방침 전문 보기',
    ja: 'プライバシーポリシーの全文を読む',
    'zh-Hant': '閱讀完整隱私權政策',
    'zh-Hans': '阅读完整隐私政策',
    pt: 'Ler a política de privacidade completa',
    es: 'Leer la política de privacidad completa',
  },
} as const
