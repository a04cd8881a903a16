import type { TextFunction } from '@/copy/inline'

/** Texts for errors of the authentication service, as arguments for a `TextFunction`. */
export const AUTH_ERROR_TEXTS = {
  unreachable: [
    "Couldn't reach VORDA. Check your connection and try again.",
    'VORDA에 연결하지 못했어요. 네트워크 연결을 확인하고 다시 시도해 주세요.',
    'VORDAに接続できませんでした。通信環境を確認して、もう一度お試しください。',
    {
      'zh-Hant': '無法連線到 VORDA。請檢查網路連線，再試一次。',
      'zh-Hans': '无法连接到 VORDA。请检查网络连接后重试。',
      pt: 'Não foi possível conectar ao VORDA. Confira sua conexão e tente novamente.',
      es: 'No se pudo conectar con VORDA. Revisa tu conexión e inténtalo de nuevo.',
    },
  ],
  wrongPassword: [
    'The email or password is incorrect.',
    '이메일 또는 비밀번호가 맞지 않아요.',
    'メールアドレスまたはパスワードが正しくありません。',
    {
      'zh-Hant': '電子郵件或密碼不正確。',
      'zh-Hans': '邮箱或密码不正确。',
      pt: 'E-mail ou senha incorretos.',
      es: 'El correo o la contraseña son incorrectos.',
    },
  ],
  tooYoung: [
    'VORDA is for people aged 14 and over. You cannot create an account.',
    'VORDA는 만 14세부터 이용할 수 있어요. 계정을 만들 수 없어요.',
    'VORDAは14歳以上の方が対象です。アカウントは作成できません。',
    {
      'zh-Hant': 'VORDA 僅供年滿 14 歲的使用者使用。無法建立帳號。',
      'zh-Hans': 'VORDA 仅供年满 14 周岁的用户使用。无法创建账号。',
      pt: 'O VORDA é para pessoas a partir de 14 anos. Não é possível criar uma conta.',
      es: 'VORDA es para personas de 14 años o más. No puedes crear una cuenta.',
    },
  ],
  invalidEmail: [
    'Enter a valid email address.',
    '올바른 이메일 주소를 입력해 주세요.',
    '有効なメールアドレスを入力してください。',
    {
      'zh-Hant': '請輸入有效的電子郵件地址。',
      'zh-Hans': '请输入有效的邮箱地址。',
      pt: 'Digite um e-mail válido.',
      es: 'Ingresa un correo electrónico válido.',
    },
  ],
  invalidPassword: [
    'Use a password between {min} and {max} characters.',
    '비밀번호는 {min}자에서 {max}자 사이로 입력해 주세요.',
    'パスワードは{min}〜{max}文字で入力してください。',
    {
      'zh-Hant': '密碼請設為 {min} 到 {max} 個字元。',
      'zh-Hans': '密码请设为 {min} 到 {max} 个字符。',
      pt: 'Use uma senha de {min} a {max} caracteres.',
      es: 'Usa una contraseña de {min} a {max} caracteres.',
    },
  ],
  missingName: [
    'Enter your name.',
    '이름을 입력해 주세요.',
    '名前を入力してください。',
    {
      'zh-Hant': '請輸入你的名字。',
      'zh-Hans': '请输入你的名字。',
      pt: 'Digite seu nome.',
      es: 'Ingresa tu nombre.',
    },
  ],
  differentPasswords: [
    'Passwords do not match.',
    '비밀번호가 서로 달라요.',
    'パスワードが一致しません。',
    {
      'zh-Hant': '兩次輸入的密碼不同。',
      'zh-Hans': '两次输入的密码不一致。',
      pt: 'As senhas não são iguais.',
      es: 'Las contraseñas no coinciden.',
    },
  ],
  unusableReset: [
    'Invalid reset link. Request a new link.',
    '재설정 링크가 올바르지 않아요. 새 링크를 요청해 주세요.',
    '再設定リンクが無効です。新しいリンクをリクエストしてください。',
    {
      'zh-Hant': '重設連結無效。請重新索取連結。',
      'zh-Hans': '重置链接无效。请重新获取链接。',
      pt: 'O link de redefinição é inválido. Peça um novo link.',
      es: 'El enlace para restablecer la contraseña no es válido. Solicita uno nuevo.',
    },
  ],
  refusedDetails: [
    "Some details couldn't be accepted. Check them and try again.",
    '입력한 내용 중 사용할 수 없는 항목이 있어요. 확인하고 다시 시도해 주세요.',
    '入力内容の一部を受け付けられませんでした。確認して、もう一度お試しください。',
    {
      'zh-Hant': '部分內容無法接受。請檢查後再試一次。',
      'zh-Hans': '部分内容无法接受。请检查后重试。',
      pt: 'Alguns dados não puderam ser aceitos. Confira e tente novamente.',
      es: 'Algunos datos no se pudieron aceptar. Revísalos e inténtalo de nuevo.',
    },
  ],
  unverifiedEmail: [
    'Verify your email before signing in.',
    '로그인하기 전에 이메일을 인증해 주세요.',
    'ログインする前にメールアドレスを確認してください。',
    {
      'zh-Hant': '請先驗證電子郵件，再登入。',
      'zh-Hans': '请先验证邮箱，再登录。',
      pt: 'Confirme seu e-mail antes de entrar.',
      es: 'Verifica tu correo antes de iniciar sesión.',
    },
  ],
  shortPassword: [
    'Use at least {min} characters.',
    '{min}자 이상 입력해 주세요.',
    '{min}文字以上で入力してください。',
    {
      'zh-Hant': '請至少輸入 {min} 個字元。',
      'zh-Hans': '请至少输入 {min} 个字符。',
      pt: 'Use pelo menos {min} caracteres.',
      es: 'Usa al menos {min} caracteres.',
    },
  ],
  longPassword: [
    'Use no more than {max} characters.',
    '{max}자 이하로 입력해 주세요.',
    '{max}文字以内で入力してください。',
    {
      'zh-Hant': '請勿超過 {max} 個字元。',
      'zh-Hans': '请不要超过 {max} 个字符。',
      pt: 'Use no máximo {max} caracteres.',
      es: 'Usa {max} caracteres como máximo.',
    },
  ],
  accountExists: [
    'An account already exists for this email. Sign in instead.',
    '이미 가입한 이메일이에요. 로그인해 주세요.',
    'このメールアドレスのアカウントはすでにあります。ログインしてください。',
    {
      'zh-Hant': '這個電子郵件已有帳號。請直接登入。',
      'zh-Hans': '这个邮箱已有账号。请直接登录。',
      pt: 'Já existe uma conta com este e-mail. Entre com ela.',
      es: 'Ya existe una cuenta con este correo. Inicia sesión.',
    },
  ],
  expiredLink: [
    'This link is invalid or has expired. Request a new link.',
    '링크가 올바르지 않거나 만료됐어요. 새 링크를 요청해 주세요.',
    'このリンクは無効か、期限が切れています。新しいリンクをリクエストしてください。',
    {
      'zh-Hant': '這個連結無效或已過期。請重新索取連結。',
      'zh-Hans': '这个链接无效或已过期。请重新获取链接。',
      pt: 'Este link é inválido ou expirou. Peça um novo link.',
      es: 'Este enlace no es válido o ya venció. Solicita uno nuevo.',
    },
  ],
  earlierPassword: [
    'The password you entered before may already be saved. Sign in with it or request a new link.',
    '앞서 입력한 비밀번호가 이미 저장됐을 수 있어요. 그 비밀번호로 로그인하거나 새 링크를 요청해 주세요.',
    '先に入力したパスワードがすでに保存されている可能性があります。そのパスワードでログインするか、新しいリンクをリクエストしてください。',
    {
      'zh-Hant': '先前輸入的密碼可能已經儲存。請用它登入，或重新索取連結。',
      'zh-Hans': '之前输入的密码可能已经保存。请用它登录，或重新获取链接。',
      pt: 'A senha que você digitou antes pode já estar salva. Entre com ela ou peça um novo link.',
      es: 'La contraseña que ingresaste antes puede haberse guardado. Inicia sesión con ella o solicita un enlace nuevo.',
    },
  ],
  alreadyVerified: [
    'This email is already verified. You can sign in.',
    '이미 인증한 이메일이에요. 바로 로그인할 수 있어요.',
    'このメールアドレスは確認済みです。ログインできます。',
    {
      'zh-Hant': '這個電子郵件已完成驗證，可以登入了。',
      'zh-Hans': '这个邮箱已完成验证，可以登录了。',
      pt: 'Este e-mail já foi confirmado. Você já pode entrar.',
      es: 'Este correo ya está verificado. Ya puedes iniciar sesión.',
    },
  ],
  verificationOff: [
    'Email verification is not available in this environment.',
    '이 환경에서는 이메일 인증을 사용할 수 없어요.',
    'この環境ではメールアドレスの確認を利用できません。',
    {
      'zh-Hant': '此環境無法使用電子郵件驗證。',
      'zh-Hans': '此环境无法使用邮箱验证。',
      pt: 'A verificação de e-mail não está disponível neste ambiente.',
      es: 'La verificación de correo no está disponible en este entorno.',
    },
  ],
  tooManyAttempts: [
    'Too many attempts. Wait a moment and try again.',
    '시도가 너무 많았어요. 잠시 후 다시 시도해 주세요.',
    '試行回数が多すぎます。しばらくしてからもう一度お試しください。',
    {
      'zh-Hant': '嘗試次數過多。請稍後再試。',
      'zh-Hans': '尝试次数过多。请稍后再试。',
      pt: 'Muitas tentativas. Aguarde um momento e tente novamente.',
      es: 'Demasiados intentos. Espera un momento e inténtalo de nuevo.',
    },
  ],
  blocked: [
    'The sign-in request was blocked for safety. Start again from VORDA.',
    '안전을 위해 로그인 요청을 차단했어요. VORDA에서 다시 시작해 주세요.',
    '安全のため、ログインのリクエストをブロックしました。VORDAからやり直してください。',
    {
      'zh-Hant': '為了安全，登入請求已被封鎖。請從 VORDA 重新開始。',
      'zh-Hans': '为了安全，登录请求已被拦截。请从 VORDA 重新开始。',
      pt: 'O pedido para entrar foi bloqueado por segurança. Comece de novo pelo VORDA.',
      es: 'La solicitud para iniciar sesión se bloqueó por seguridad. Empieza de nuevo desde VORDA.',
    },
  ],
  serviceFailed: [
    'The authentication service could not complete the request. Try again.',
    '인증 서비스에서 요청을 처리하지 못했어요. 다시 시도해 주세요.',
    '認証サービスでリクエストを完了できませんでした。もう一度お試しください。',
    {
      'zh-Hant': '驗證服務無法完成請求。請再試一次。',
      'zh-Hans': '身份验证服务无法完成请求。请重试。',
      pt: 'O serviço de autenticação não conseguiu concluir a solicitação. Tente novamente.',
      es: 'El servicio de autenticación no pudo completar la solicitud. Inténtalo de nuevo.',
    },
  ],
  failed: [
    'The authentication request could not be completed. Try again.',
    '인증 요청을 완료하지 못했어요. 다시 시도해 주세요.',
    '認証のリクエストを完了できませんでした。もう一度お試しください。',
    {
      'zh-Hant': '無法完成驗證請求。請再試一次。',
      'zh-Hans': '无法完成身份验证请求。请重试。',
      pt: 'Não foi possível concluir a autenticação. Tente novamente.',
      es: 'No se pudo completar la autenticación. Inténtalo de nuevo.',
    },
  ],
} as const satisfies Record<string, Readonly<Parameters<TextFunction>>>
