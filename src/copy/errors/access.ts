import { everyLocale } from '../inline'

/** Errors about sign-in, age verification, the account and invalid requests. */
export const ACCESS_ERROR_TEXTS = Object.freeze({
  DEVELOPMENT_ACCESS_REQUIRED: everyLocale(
    'Your access has expired. Open VORDA in a new tab, enter the access code, then try again.',
    '접속 권한이 만료됐어요. 새 탭에서 VORDA를 열고 접속 코드를 입력한 뒤 다시 시도해 주세요.',
    'アクセスの有効期限が切れました。新しいタブでVORDAを開き、アクセスコードを入力してから、もう一度お試しください。',
    {
      'zh-Hant': '你的使用權限已到期。請在新分頁開啟 VORDA，輸入存取碼後再試一次。',
      'zh-Hans': '你的访问权限已到期。请在新标签页打开 VORDA，输入访问码后重试。',
      pt: 'Seu acesso expirou. Abra o VORDA em uma nova aba, digite o código de acesso e tente novamente.',
      es: 'Tu acceso venció. Abre VORDA en una pestaña nueva, ingresa el código de acceso e inténtalo de nuevo.',
    },
  ),
  DEVELOPMENT_ACCESS_INVALID: everyLocale(
    'The access code was not accepted.',
    '접속 코드가 맞지 않아요.',
    'アクセスコードが正しくありません。',
    {
      'zh-Hant': '存取碼不正確。',
      'zh-Hans': '访问码不正确。',
      pt: 'O código de acesso não foi aceito.',
      es: 'El código de acceso no es válido.',
    },
  ),
  VERIFIED_SESSION_REQUIRED: everyLocale(
    'Sign in with a verified account to continue.',
    '계속하려면 인증된 계정으로 로그인해 주세요.',
    '続けるには、確認済みのアカウントでログインしてください。',
    {
      'zh-Hant': '請用已驗證的帳號登入後繼續。',
      'zh-Hans': '请用已验证的账号登录后继续。',
      pt: 'Entre com uma conta verificada para continuar.',
      es: 'Inicia sesión con una cuenta verificada para continuar.',
    },
  ),
  SESSION_USER_UNAVAILABLE: everyLocale(
    'Your session has ended. Sign in again.',
    '로그인이 만료됐어요. 다시 로그인해 주세요.',
    'ログインの有効期限が切れました。もう一度ログインしてください。',
    {
      'zh-Hant': '登入已失效。請重新登入。',
      'zh-Hans': '登录已失效。请重新登录。',
      pt: 'Sua sessão terminou. Entre novamente.',
      es: 'Tu sesión terminó. Inicia sesión de nuevo.',
    },
  ),
  EMAIL_VERIFICATION_REQUIRED: everyLocale(
    'Verify your email to continue.',
    '계속하려면 이메일을 인증해 주세요.',
    '続けるには、メールアドレスを確認してください。',
    {
      'zh-Hant': '請先驗證電子郵件，再繼續使用。',
      'zh-Hans': '请先验证邮箱，再继续使用。',
      pt: 'Confirme seu e-mail para continuar.',
      es: 'Verifica tu correo para continuar.',
    },
  ),
  AGE_RESTRICTED: everyLocale(
    'VORDA is for people aged 14 and over. This account cannot be used.',
    'VORDA는 만 14세부터 이용할 수 있어요. 이 계정은 사용할 수 없어요.',
    'VORDAは14歳以上の方がご利用いただけます。このアカウントは使用できません。',
    {
      'zh-Hant': 'VORDA 僅供年滿 14 歲的使用者使用。這個帳號無法使用。',
      'zh-Hans': 'VORDA 仅供年满 14 周岁的用户使用。此账号无法使用。',
      pt: 'O VORDA é para quem tem 14 anos ou mais. Esta conta não pode ser usada.',
      es: 'VORDA es para personas de 14 años o más. Esta cuenta no se puede usar.',
    },
  ),
  BIRTH_DATE_INVALID: everyLocale(
    'Enter a valid date of birth.',
    '생년월일을 정확히 입력해 주세요.',
    '生年月日を正しく入力してください。',
    {
      'zh-Hant': '請輸入正確的出生日期。',
      'zh-Hans': '请输入正确的出生日期。',
      pt: 'Digite uma data de nascimento válida.',
      es: 'Ingresa una fecha de nacimiento válida.',
    },
  ),
  BIRTH_DATE_ALREADY_SET: everyLocale(
    'Your date of birth is already on record.',
    '생년월일이 이미 등록되어 있어요.',
    '生年月日はすでに登録されています。',
    {
      'zh-Hant': '出生日期已經登記過了。',
      'zh-Hans': '出生日期已登记。',
      pt: 'Sua data de nascimento já está registrada.',
      es: 'Tu fecha de nacimiento ya está registrada.',
    },
  ),
  SESSION_CHANGED: everyLocale(
    'Your sign-in changed. Please try again.',
    '로그인 상태가 바뀌었어요. 다시 시도해 주세요.',
    'ログイン状態が変わりました。もう一度お試しください。',
    {
      'zh-Hant': '登入狀態已變更。請再試一次。',
      'zh-Hans': '登录状态已变更。请重试。',
      pt: 'Sua sessão mudou. Tente novamente.',
      es: 'Tu sesión cambió. Inténtalo de nuevo.',
    },
  ),
  FORBIDDEN: everyLocale(
    "You don't have permission to do this.",
    '이 작업을 할 권한이 없어요.',
    'この操作を行う権限がありません。',
    {
      'zh-Hant': '你沒有執行這項操作的權限。',
      'zh-Hans': '你没有执行此操作的权限。',
      pt: 'Você não tem permissão para fazer isso.',
      es: 'No tienes permiso para hacer esto.',
    },
  ),
  ORIGIN_NOT_ALLOWED: everyLocale(
    'This request was blocked for safety. Reload VORDA and try again.',
    '안전을 위해 요청을 막았어요. VORDA를 새로고침한 뒤 다시 시도해 주세요.',
    '安全のため、リクエストをブロックしました。VORDAを再読み込みして、もう一度お試しください。',
    {
      'zh-Hant': '為了安全，這項請求已被阻擋。請重新整理 VORDA 後再試一次。',
      'zh-Hans': '出于安全考虑，此请求已被拦截。请刷新 VORDA 后重试。',
      pt: 'Esta solicitação foi bloqueada por segurança. Recarregue o VORDA e tente novamente.',
      es: 'Bloqueamos esta solicitud por seguridad. Vuelve a cargar VORDA e inténtalo de nuevo.',
    },
  ),
  CLIENT_UPGRADE_REQUIRED: everyLocale(
    'Update or reload VORDA to continue.',
    '계속하려면 VORDA를 업데이트하거나 새로고침해 주세요.',
    '続けるには、VORDAをアップデートするか、再読み込みしてください。',
    {
      'zh-Hant': '請更新或重新整理 VORDA 後繼續。',
      'zh-Hans': '请更新或刷新 VORDA 后继续。',
      pt: 'Atualize ou recarregue o VORDA para continuar.',
      es: 'Actualiza VORDA o vuelve a cargarla para continuar.',
    },
  ),
  ADULT_ALREADY_VERIFIED: everyLocale(
    'Your age is already verified.',
    '이미 성인 인증을 마쳤어요.',
    '年齢確認はすでに完了しています。',
    {
      'zh-Hant': '你已完成成人驗證。',
      'zh-Hans': '你已完成成人验证。',
      pt: 'Sua idade já foi verificada.',
      es: 'Tu edad ya está verificada.',
    },
  ),
  ADULT_VERIFICATION_UNAVAILABLE: everyLocale(
    'Age verification is being prepared. Please try again later.',
    '성인 인증을 준비하고 있어요. 잠시 후 다시 시도해 주세요.',
    '年齢確認は準備中です。しばらくしてからもう一度お試しください。',
    {
      'zh-Hant': '成人驗證準備中。請稍後再試。',
      'zh-Hans': '成人验证准备中。请稍后再试。',
      pt: 'A verificação de idade está em preparação. Tente novamente mais tarde.',
      es: 'La verificación de edad está en preparación. Inténtalo de nuevo más tarde.',
    },
  ),
  ADULT_VERIFICATION_PROVIDER_UNAVAILABLE: everyLocale(
    "The verification service can't be reached right now. Please try again.",
    '지금은 인증 서비스에 연결할 수 없어요. 다시 시도해 주세요.',
    '現在、年齢確認サービスに接続できません。もう一度お試しください。',
    {
      'zh-Hant': '目前無法連線到驗證服務。請再試一次。',
      'zh-Hans': '目前无法连接验证服务。请重试。',
      pt: 'Não foi possível acessar o serviço de verificação agora. Tente novamente.',
      es: 'No pudimos conectar con el servicio de verificación. Inténtalo de nuevo.',
    },
  ),
  ADULT_VERIFICATION_RATE_LIMITED: everyLocale(
    'Too many attempts. Please try again in an hour.',
    '인증을 너무 많이 시도했어요. 1시간 뒤에 다시 시도해 주세요.',
    '試行回数が上限に達しました。1時間後にもう一度お試しください。',
    {
      'zh-Hant': '嘗試次數過多。請於 1 小時後再試。',
      'zh-Hans': '尝试次数过多。请 1 小时后再试。',
      pt: 'Muitas tentativas. Tente novamente em uma hora.',
      es: 'Demasiados intentos. Inténtalo de nuevo en una hora.',
    },
  ),
  ADULT_VERIFICATION_NOT_FOUND: everyLocale(
    "This verification isn't available. Start again.",
    '이 인증은 더 이상 사용할 수 없어요. 처음부터 다시 진행해 주세요.',
    'この確認手続きは利用できません。最初からやり直してください。',
    {
      'zh-Hant': '這次驗證無法使用。請重新開始。',
      'zh-Hans': '此次验证不可用。请重新开始。',
      pt: 'Esta verificação não está disponível. Comece de novo.',
      es: 'Esta verificación no está disponible. Empieza de nuevo.',
    },
  ),
  ADULT_VERIFICATION_EXPIRED: everyLocale(
    'This verification timed out. Start again.',
    '인증 시간이 지났어요. 처음부터 다시 진행해 주세요.',
    '確認手続きの時間が切れました。最初からやり直してください。',
    {
      'zh-Hant': '驗證已逾時。請重新開始。',
      'zh-Hans': '验证已超时。请重新开始。',
      pt: 'O tempo da verificação acabou. Comece de novo.',
      es: 'Se agotó el tiempo de la verificación. Empieza de nuevo.',
    },
  ),
  ADULT_VERIFICATION_ALREADY_USED: everyLocale(
    'This verification was already used. Start again.',
    '이미 사용한 인증이에요. 처음부터 다시 진행해 주세요.',
    'この確認手続きはすでに使用されています。最初からやり直してください。',
    {
      'zh-Hant': '這次驗證已使用過。請重新開始。',
      'zh-Hans': '此次验证已使用过。请重新开始。',
      pt: 'Esta verificação já foi usada. Comece de novo.',
      es: 'Esta verificación ya se usó. Empieza de nuevo.',
    },
  ),
  ADULT_VERIFICATION_NOT_COMPLETED: everyLocale(
    "The verification wasn't completed. Finish it in the verification window, or start again.",
    '인증이 아직 끝나지 않았어요. 인증 창에서 마치거나 처음부터 다시 진행해 주세요.',
    '年齢確認が完了していません。確認画面で完了するか、最初からやり直してください。',
    {
      'zh-Hant': '驗證尚未完成。請在驗證視窗中完成，或重新開始。',
      'zh-Hans': '验证尚未完成。请在验证窗口中完成，或重新开始。',
      pt: 'A verificação não foi concluída. Termine na janela de verificação ou comece de novo.',
      es: 'La verificación no se completó. Termínala en la ventana de verificación o empieza de nuevo.',
    },
  ),
  ADULT_VERIFICATION_FAILED: everyLocale(
    'The verification failed. Please try again.',
    '인증하지 못했어요. 다시 시도해 주세요.',
    '年齢を確認できませんでした。もう一度お試しください。',
    {
      'zh-Hant': '驗證失敗。請再試一次。',
      'zh-Hans': '验证失败。请重试。',
      pt: 'A verificação falhou. Tente novamente.',
      es: 'La verificación falló. Inténtalo de nuevo.',
    },
  ),
  ADULT_VERIFICATION_UNDERAGE: everyLocale(
    'Adults-only stories are for viewers aged 19 or older.',
    '성인 전용 작품은 19세 이상만 볼 수 있어요.',
    '成人向け作品は19歳以上の方のみご覧いただけます。',
    {
      'zh-Hant': '僅限成人的作品需年滿 19 歲才能觀看。',
      'zh-Hans': '仅限成人的作品需年满 19 岁才能观看。',
      pt: 'As histórias só para adultos são para quem tem 19 anos ou mais.',
      es: 'Las historias solo para adultos son para personas de 19 años o más.',
    },
  ),
  ADULT_VERIFICATION_BLOCKED: everyLocale(
    "You can't verify your age with this account. Contact support if you think this is a mistake.",
    '이 계정으로는 성인 인증을 할 수 없어요. 잘못된 것 같다면 고객 지원에 문의해 주세요.',
    'このアカウントでは年齢確認ができません。誤りと思われる場合は、サポートにお問い合わせください。',
    {
      'zh-Hant': '這個帳號無法進行成人驗證。如果你認為有誤，請聯絡客服。',
      'zh-Hans': '此账号无法进行成人验证。如果你认为有误，请联系客服。',
      pt: 'Não é possível verificar a idade com esta conta. Se achar que é um engano, fale com o suporte.',
      es: 'No puedes verificar tu edad con esta cuenta. Si crees que es un error, contacta a soporte.',
    },
  ),
  ADULT_VERIFICATION_REQUIRED: everyLocale(
    'Verify your age to see this.',
    '성인 인증을 하면 볼 수 있어요.',
    '年齢確認をするとご覧いただけます。',
    {
      'zh-Hant': '完成成人驗證後即可查看。',
      'zh-Hans': '完成成人验证后即可查看。',
      pt: 'Faça a verificação de idade para ver isto.',
      es: 'Verifica tu edad para ver esto.',
    },
  ),
  INPUT_INVALID: everyLocale(
    'Some entries need attention. Check the highlighted fields.',
    '다시 확인할 항목이 있어요. 표시된 칸을 확인해 주세요.',
    '入力内容に確認が必要な項目があります。表示された欄をご確認ください。',
    {
      'zh-Hant': '有些內容需要修改。請檢查標示的欄位。',
      'zh-Hans': '部分内容需要修改。请检查标出的项目。',
      pt: 'Alguns dados precisam de atenção. Confira os campos destacados.',
      es: 'Hay datos por corregir. Revisa los campos resaltados.',
    },
  ),
  INVALID_PATH: everyLocale(
    "This action isn't available. Reload the page and try again.",
    '지금은 이 기능을 사용할 수 없어요. 새로고침한 뒤 다시 시도해 주세요.',
    'この操作は利用できません。ページを再読み込みして、もう一度お試しください。',
    {
      'zh-Hant': '無法使用這項操作。請重新整理頁面後再試一次。',
      'zh-Hans': '此操作不可用。请刷新页面后重试。',
      pt: 'Esta ação não está disponível. Recarregue a página e tente novamente.',
      es: 'Esta acción no está disponible. Vuelve a cargar la página e inténtalo de nuevo.',
    },
  ),
  REQUEST_TOO_LARGE: everyLocale(
    'This request is too large. Shorten it and try again.',
    '내용이 너무 길어요. 줄인 뒤 다시 시도해 주세요.',
    '内容が長すぎます。短くしてからもう一度お試しください。',
    {
      'zh-Hant': '內容太長。請縮短後再試一次。',
      'zh-Hans': '内容过长。请缩短后重试。',
      pt: 'O conteúdo é grande demais. Reduza e tente novamente.',
      es: 'El contenido es demasiado largo. Acórtalo e inténtalo de nuevo.',
    },
  ),
  CHANNEL_UNPUBLISH_REQUIRED: everyLocale(
    "Your account can't be deleted while you are the only Owner of a channel with published works. Pause those works in Creator Center, or add another Owner to the channel, then try again.",
    '공개 중인 작품이 있는 채널의 유일한 소유자라서 계정을 삭제할 수 없어요. 크리에이터 센터에서 작품 공개를 중단하거나 다른 소유자를 추가한 뒤 다시 시도해 주세요.',
    '公開中の作品があるチャンネルで唯一のオーナーになっているため、アカウントを削除できません。クリエイターセンターで作品の公開を停止するか、別のオーナーを追加してから、もう一度お試しください。',
    {
      'zh-Hant':
        '你是某個頻道唯一的擁有者，而該頻道仍有已發布的作品，因此無法刪除帳號。請在創作者中心暫停公開這些作品，或新增另一位擁有者，然後再試一次。',
      'zh-Hans':
        '你是某个频道唯一的所有者，而该频道仍有已发布的作品，因此无法删除账号。请在创作者中心暂停公开这些作品，或添加另一位所有者，然后重试。',
      pt: 'Você é a única pessoa proprietária de um canal com obras publicadas, por isso a conta não pode ser excluída. Pause essas obras na central do criador ou adicione outro proprietário ao canal e tente novamente.',
      es: 'No puedes eliminar tu cuenta porque nadie más es propietario de un canal con obras publicadas. Pausa esas obras en el centro de creadores o agrega otro propietario al canal e inténtalo de nuevo.',
    },
  ),
  ACCOUNT_DELETION_STATE_CHANGED: everyLocale(
    'Your account deletion status changed elsewhere. Refresh and check it again.',
    '계정 삭제 상태가 다른 곳에서 바뀌었어요. 새로고침한 뒤 다시 확인해 주세요.',
    'アカウント削除の状況が別の場所で変更されました。再読み込みして、もう一度ご確認ください。',
    {
      'zh-Hant': '帳號刪除狀態已在其他地方變更。請重新整理後再次確認。',
      'zh-Hans': '账号删除状态已在其他地方变更。请刷新后再次确认。',
      pt: 'O status da exclusão da conta mudou em outro lugar. Atualize e confira de novo.',
      es: 'El estado de la eliminación de tu cuenta cambió en otro lugar. Actualiza y revísalo de nuevo.',
    },
  ),
})
