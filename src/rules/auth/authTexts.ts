import type { TextFunction } from '@/copy/inline'

type Texts = Readonly<Parameters<TextFunction>>

const texts = {
  signIn: [
    'Sign in',
    '로그인',
    'ログイン',
    { 'zh-Hant': '登入', 'zh-Hans': '登录', pt: 'Entrar', es: 'Iniciar sesión' },
  ],
  signInLead: [
    'Continue watching and manage your VORDA account.',
    '보던 작품을 이어서 보고 VORDA 계정을 관리하세요.',
    '続きの視聴やアカウントの管理ができます。',
    {
      'zh-Hant': '繼續觀看，並管理你的 VORDA 帳號。',
      'zh-Hans': '继续观看，并管理你的 VORDA 账号。',
      pt: 'Continue assistindo e gerencie sua conta do VORDA.',
      es: 'Sigue viendo y administra tu cuenta de VORDA.',
    },
  ],
  signUpTitle: [
    'Create your account',
    '계정 만들기',
    'アカウントを作成',
    { 'zh-Hant': '建立帳號', 'zh-Hans': '创建账号', pt: 'Crie sua conta', es: 'Crea tu cuenta' },
  ],
  signUpLead: [
    'One account for watching, submissions, and support.',
    '시청, 작품 제출, 고객 지원까지 계정 하나로.',
    '視聴も提出もサポートも、1つのアカウントで。',
    {
      'zh-Hant': '觀看、送審、聯絡客服，一個帳號就夠了。',
      'zh-Hans': '观看、送审、联系客服，一个账号就够了。',
      pt: 'Uma só conta para assistir, enviar obras e falar com o suporte.',
      es: 'Una sola cuenta para ver, enviar obras y contactar a soporte.',
    },
  ],
  forgotTitle: [
    'Reset your password',
    '비밀번호 재설정',
    'パスワードを再設定',
    {
      'zh-Hant': '重設密碼',
      'zh-Hans': '重置密码',
      pt: 'Redefina sua senha',
      es: 'Restablece tu contraseña',
    },
  ],
  forgotLead: [
    'Request a one-time reset link for your email account.',
    '가입한 이메일로 한 번만 쓸 수 있는 재설정 링크를 보내 드려요.',
    '登録したメールアドレスに、1回だけ使える再設定リンクを送ります。',
    {
      'zh-Hant': '我們會將一次性的重設連結寄到你的電子郵件。',
      'zh-Hans': '我们会将一次性的重置链接发送到你的邮箱。',
      pt: 'Enviaremos ao seu e-mail um link de uso único para criar uma nova senha.',
      es: 'Te enviaremos por correo un enlace de un solo uso para crear una nueva contraseña.',
    },
  ],
  resetTitle: [
    'Choose a new password',
    '새 비밀번호 정하기',
    '新しいパスワードを設定',
    {
      'zh-Hant': '設定新密碼',
      'zh-Hans': '设置新密码',
      pt: 'Escolha uma nova senha',
      es: 'Elige una nueva contraseña',
    },
  ],
  resetLead: [
    'A successful reset signs out existing sessions for this account.',
    '비밀번호를 바꾸면 이 계정으로 로그인한 모든 기기에서 로그아웃돼요.',
    '再設定すると、このアカウントでログイン中のすべての端末からログアウトします。',
    {
      'zh-Hant': '重設後，這個帳號會從所有裝置登出。',
      'zh-Hans': '重置后，此账号会在所有设备上退出登录。',
      pt: 'Ao redefinir a senha, esta conta sai de todos os aparelhos.',
      es: 'Al restablecerla, se cierra la sesión de esta cuenta en todos los dispositivos.',
    },
  ],
  verifyTitle: [
    'Verify your email',
    '이메일 인증',
    'メールアドレスの確認',
    {
      'zh-Hant': '驗證電子郵件',
      'zh-Hans': '验证邮箱',
      pt: 'Confirme seu e-mail',
      es: 'Verifica tu correo',
    },
  ],
  verifyLead: [
    'Get a new verification link for your account.',
    '계정을 인증할 새 링크를 받아 보세요.',
    '新しい確認リンクを受け取れます。',
    {
      'zh-Hant': '重新取得帳號的驗證連結。',
      'zh-Hans': '重新获取账号的验证链接。',
      pt: 'Receba um novo link para confirmar seu e-mail.',
      es: 'Recibe un nuevo enlace para verificar tu cuenta.',
    },
  ],
  accessTitle: [
    'Development access',
    '개발용 접속',
    '開発用アクセス',
    {
      'zh-Hant': '開發用存取',
      'zh-Hans': '开发访问',
      pt: 'Acesso de desenvolvimento',
      es: 'Acceso de desarrollo',
    },
  ],
  accessLead: [
    'Enter your access code',
    '접속 코드를 입력해 주세요',
    'アクセスコードを入力してください',
    {
      'zh-Hant': '請輸入存取碼',
      'zh-Hans': '请输入访问码',
      pt: 'Digite seu código de acesso',
      es: 'Ingresa tu código de acceso',
    },
  ],
  continue: [
    'Continue',
    '계속',
    '続ける',
    { 'zh-Hant': '繼續', 'zh-Hans': '继续', pt: 'Continuar', es: 'Continuar' },
  ],
  signingIn: [
    'Signing in…',
    '로그인 중…',
    'ログイン中…',
    { 'zh-Hant': '登入中…', 'zh-Hans': '正在登录…', pt: 'Entrando…', es: 'Iniciando sesión…' },
  ],
  createAccount: [
    'Create account',
    '계정 만들기',
    'アカウントを作成',
    { 'zh-Hant': '建立帳號', 'zh-Hans': '创建账号', pt: 'Criar conta', es: 'Crear cuenta' },
  ],
  creatingAccount: [
    'Creating account…',
    '계정 만드는 중…',
    'アカウントを作成中…',
    { 'zh-Hant': '正在建立帳號…', 'zh-Hans': '正在创建账号…', pt: 'Criando conta…', es: 'Creando cuenta…' },
  ],
  requestReset: [
    'Request reset link',
    '재설정 링크 받기',
    '再設定リンクを受け取る',
    {
      'zh-Hant': '取得重設連結',
      'zh-Hans': '获取重置链接',
      pt: 'Receber link',
      es: 'Solicitar enlace',
    },
  ],
  requesting: [
    'Requesting…',
    '요청 중…',
    'リクエスト中…',
    { 'zh-Hant': '正在要求…', 'zh-Hans': '正在请求…', pt: 'Enviando…', es: 'Solicitando…' },
  ],
  updatePassword: [
    'Update password',
    '비밀번호 변경',
    'パスワードを変更',
    {
      'zh-Hant': '更新密碼',
      'zh-Hans': '更新密码',
      pt: 'Atualizar senha',
      es: 'Actualizar contraseña',
    },
  ],
  updating: [
    'Updating…',
    '변경 중…',
    '変更中…',
    { 'zh-Hant': '正在更新…', 'zh-Hans': '正在更新…', pt: 'Atualizando…', es: 'Actualizando…' },
  ],
  resend: [
    'Resend verification',
    '인증 메일 다시 보내기',
    '確認メールを再送',
    {
      'zh-Hant': '重新寄送驗證信',
      'zh-Hans': '重新发送验证邮件',
      pt: 'Reenviar confirmação',
      es: 'Reenviar verificación',
    },
  ],
  sending: [
    'Sending…',
    '보내는 중…',
    '送信中…',
    { 'zh-Hant': '寄送中…', 'zh-Hans': '正在发送…', pt: 'Enviando…', es: 'Enviando…' },
  ],
  pleaseWait: [
    'Please wait…',
    '잠시만 기다려 주세요…',
    'お待ちください…',
    { 'zh-Hant': '請稍候…', 'zh-Hans': '请稍候…', pt: 'Aguarde…', es: 'Espera…' },
  ],
  connecting: [
    'Connecting…',
    '연결 중…',
    '接続中…',
    { 'zh-Hant': '連線中…', 'zh-Hans': '正在连接…', pt: 'Conectando…', es: 'Conectando…' },
  ],
  name: ['Name', '이름', '名前', { 'zh-Hant': '名字', 'zh-Hans': '名字', pt: 'Nome', es: 'Nombre' }],
  email: [
    'Email',
    '이메일',
    'メールアドレス',
    { 'zh-Hant': '電子郵件', 'zh-Hans': '邮箱', pt: 'E-mail', es: 'Correo electrónico' },
  ],
  password: [
    'Password',
    '비밀번호',
    'パスワード',
    { 'zh-Hant': '密碼', 'zh-Hans': '密码', pt: 'Senha', es: 'Contraseña' },
  ],
  newPassword: [
    'New password',
    '새 비밀번호',
    '新しいパスワード',
    { 'zh-Hant': '新密碼', 'zh-Hans': '新密码', pt: 'Nova senha', es: 'Nueva contraseña' },
  ],
  confirmation: [
    'Confirm new password',
    '새 비밀번호 확인',
    '新しいパスワード（確認）',
    {
      'zh-Hant': '確認新密碼',
      'zh-Hans': '确认新密码',
      pt: 'Confirme a nova senha',
      es: 'Confirma la nueva contraseña',
    },
  ],
  accessCode: [
    'Access code',
    '접속 코드',
    'アクセスコード',
    { 'zh-Hant': '存取碼', 'zh-Hans': '访问码', pt: 'Código de acesso', es: 'Código de acceso' },
  ],
  /** After "8–128". */
  characters: [
    ' characters.',
    '자로 입력해 주세요.',
    '文字で入力してください。',
    { 'zh-Hant': ' 個字元。', 'zh-Hans': ' 个字符。', pt: ' caracteres.', es: ' caracteres.' },
  ],
  noSignIn: [
    'Sign-in is not configured in this environment.',
    '이 환경에서는 로그인을 사용할 수 없어요.',
    'この環境ではログインを利用できません。',
    {
      'zh-Hant': '此環境尚未設定登入功能。',
      'zh-Hans': '此环境尚未设置登录功能。',
      pt: 'Não é possível entrar neste ambiente.',
      es: 'No se puede iniciar sesión en este entorno.',
    },
  ],
  noEmail: [
    'Email is unavailable in this environment.',
    '이 환경에서는 이메일을 사용할 수 없어요.',
    'この環境ではメールを利用できません。',
    {
      'zh-Hant': '此環境無法使用電子郵件。',
      'zh-Hans': '此环境无法使用邮箱。',
      pt: 'O e-mail não está disponível neste ambiente.',
      es: 'El correo no está disponible en este entorno.',
    },
  ],
  needNewLink: [
    'Need a new verification link?',
    '새 인증 링크가 필요하세요?',
    '新しい確認リンクが必要ですか？',
    {
      'zh-Hant': '需要新的驗證連結嗎？',
      'zh-Hans': '需要新的验证链接吗？',
      pt: 'Precisa de um novo link de confirmação?',
      es: '¿Necesitas un nuevo enlace de verificación?',
    },
  ],
  goToSignIn: [
    'Go to sign in',
    '로그인하러 가기',
    'ログインへ',
    { 'zh-Hant': '前往登入', 'zh-Hans': '前往登录', pt: 'Ir para o login', es: 'Ir a iniciar sesión' },
  ],
  resetPassword: [
    'Reset password',
    '비밀번호 재설정',
    'パスワードを再設定',
    {
      'zh-Hant': '重設密碼',
      'zh-Hans': '重置密码',
      pt: 'Redefinir senha',
      es: 'Restablecer contraseña',
    },
  ],
  forgotPassword: [
    'Forgot password?',
    '비밀번호를 잊으셨나요?',
    'パスワードをお忘れですか？',
    {
      'zh-Hant': '忘記密碼？',
      'zh-Hans': '忘记密码？',
      pt: 'Esqueceu a senha?',
      es: '¿Olvidaste tu contraseña?',
    },
  ],
  haveAccount: [
    'Already have an account? Sign in',
    '이미 계정이 있나요? 로그인',
    'アカウントをお持ちですか？ログイン',
    {
      'zh-Hant': '已有帳號？登入',
      'zh-Hans': '已有账号？登录',
      pt: 'Já tem uma conta? Entrar',
      es: '¿Ya tienes una cuenta? Inicia sesión',
    },
  ],
  requestNewLink: [
    'Request a new link',
    '새 링크 요청',
    '新しいリンクをリクエスト',
    {
      'zh-Hant': '重新索取連結',
      'zh-Hans': '重新获取链接',
      pt: 'Pedir novo link',
      es: 'Solicitar otro enlace',
    },
  ],
  /** The consent is a sentence around two links. */
  signUpConsent: [
    'By continuing, you confirm that you are {age} or older and agree to the ',
    '계속하면 만 {age}세 이상임을 확인하고 ',
    '続けると、{age}歳以上であることを確認し、',
    {
      'zh-Hant': '繼續即表示你確認已年滿 {age} 歲，並同意',
      'zh-Hans': '继续即表示你确认已年满 {age} 周岁，并同意',
      pt: 'Ao continuar, você confirma que tem {age} anos ou mais e concorda com os ',
      es: 'Al continuar, confirmas que tienes {age} años o más y aceptas los ',
    },
  ],
  signInConsent: [
    'If this is your first sign-in, continuing confirms that you are {age} or older and agree to the ',
    '처음 로그인하는 경우, 계속하면 만 {age}세 이상임을 확인하고 ',
    '初めての方は、続けると{age}歳以上であることを確認し、',
    {
      'zh-Hant': '若是第一次登入，繼續即表示你確認已年滿 {age} 歲，並同意',
      'zh-Hans': '如果是首次登录，继续即表示你确认已年满 {age} 周岁，并同意',
      pt: 'Se for sua primeira vez, ao continuar você confirma que tem {age} anos ou mais e concorda com os ',
      es: 'Si es tu primera vez, al continuar confirmas que tienes {age} años o más y aceptas los ',
    },
  ],
  and: [' and ', ' 및 ', 'と', { 'zh-Hant': '與', 'zh-Hans': '和', pt: ' e a ', es: ' y la ' }],
  consentEnd: [
    '.',
    '에 동의하게 돼요.',
    'に同意したことになります。',
    { 'zh-Hant': '。', 'zh-Hans': '。', pt: '.', es: '.' },
  ],
  resetRequested: [
    'If an eligible account exists, the reset request was accepted.',
    '가입한 이메일이면 재설정 링크를 보내 드려요.',
    '登録済みのメールアドレスであれば、再設定リンクをお送りします。',
    {
      'zh-Hant': '如果這個電子郵件已註冊，你會收到重設連結。',
      'zh-Hans': '如果此邮箱已注册，你会收到重置链接。',
      pt: 'Se houver uma conta com este e-mail, você receberá o link.',
      es: 'Si hay una cuenta con este correo, recibirás el enlace.',
    },
  ],
  passwordUpdated: [
    'Password updated. Sign in again.',
    '비밀번호를 바꿨어요. 다시 로그인해 주세요.',
    'パスワードを変更しました。もう一度ログインしてください。',
    {
      'zh-Hant': '密碼已更新。請重新登入。',
      'zh-Hans': '密码已更新。请重新登录。',
      pt: 'Senha atualizada. Entre novamente.',
      es: 'Contraseña actualizada. Vuelve a iniciar sesión.',
    },
  ],
  emailVerified: [
    'Email verified.',
    '이메일을 인증했어요.',
    'メールアドレスを確認しました。',
    {
      'zh-Hant': '電子郵件已驗證。',
      'zh-Hans': '邮箱已验证。',
      pt: 'E-mail confirmado.',
      es: 'Correo verificado.',
    },
  ],
  verificationRequested: [
    'Verification requested. Check your email.',
    '인증 메일을 요청했어요. 메일함을 확인해 주세요.',
    '確認メールの送信を受け付けました。受信トレイをご確認ください。',
    {
      'zh-Hant': '已要求寄送驗證信。請查看電子郵件。',
      'zh-Hans': '已请求发送验证邮件。请查看邮箱。',
      pt: 'Link de confirmação solicitado. Confira sua caixa de entrada.',
      es: 'Verificación solicitada. Revisa tu correo.',
    },
  ],
} as const satisfies Record<string, Texts>

export type AuthText = keyof typeof texts

/** What the account screens say beside the catalogs, ready for a text function. */
export const AUTH_TEXTS: Readonly<Record<AuthText, Texts>> = texts
