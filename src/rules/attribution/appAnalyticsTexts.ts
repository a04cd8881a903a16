import type { Phrase } from '../phrase'

type Platform = 'android' | 'ios'

/** All platforms except Android use the texts for iOS, because they send no advertising id to ad networks. */
export const appAnalyticsPlatform = (platform: string): Platform =>
  platform === 'android' ? 'android' : 'ios'

/** Help text of the switch in the settings that allows measuring the app's use. */
export const appAnalyticsHelp: Readonly<Record<Platform, Phrase>> = {
  android: {
    en: 'Shares app installs, opens, deep link opens, sign-ups, sign-ins and store-verified coin top-ups and refunds with our measurement partner (Airbridge) to see which links and ads bring people to VORDA. On Android, Airbridge also passes them to Meta and Google, together with the Android advertising ID, to measure and improve ads. No viewing history.',
    ko: '어떤 링크와 광고로 VORDA에 오는지 보기 위해 앱 설치·실행·딥링크 열기·가입·로그인과 스토어에서 확인한 코인 충전·환불 기록을 측정 협력사(Airbridge)와 공유합니다. Android에서는 광고 측정과 최적화를 위해 Airbridge를 거쳐 Meta와 Google에도 Android 광고 ID와 함께 전달됩니다. 시청 기록은 보내지 않습니다.',
    ja: 'どのリンクや広告からVORDAに来ているかを知るため、アプリのインストール・起動・ディープリンクからの起動・新規登録・ログインと、ストアで確認されたコインのチャージ・返金の記録を測定パートナー（Airbridge）と共有します。Androidでは、広告の測定と改善のため、Airbridgeを通じてAndroidの広告IDとともにMetaとGoogleにも渡されます。視聴履歴は送りません。',
    'zh-Hant':
      '為了解大家是從哪些連結和廣告來到 VORDA，我們會與測量合作夥伴（Airbridge）分享 App 的安裝、開啟、深層連結開啟、註冊、登入，以及經商店確認的金幣儲值與退款紀錄。在 Android 上，Airbridge 也會將這些紀錄連同 Android 廣告 ID 傳給 Meta 和 Google，用於測量和改善廣告。不會傳送觀看紀錄。',
    'zh-Hans':
      '为了解大家是从哪些链接和广告来到 VORDA，我们会与衡量合作伙伴（Airbridge）共享应用的安装、打开、深度链接打开、注册、登录，以及经商店确认的金币充值与退款记录。在 Android 上，Airbridge 还会将这些记录连同 Android 广告 ID 传给 Meta 和 Google，用于衡量和改进广告。不会发送观看记录。',
    pt: 'Compartilha instalações e aberturas do app, aberturas por deep links, criações de conta, entradas e recargas e reembolsos de moedas verificados pela loja com nosso parceiro de medição (Airbridge), para ver quais links e anúncios trazem pessoas ao VORDA. No Android, a Airbridge também repassa esses dados à Meta e ao Google, junto com o ID de publicidade do Android, para medir e melhorar anúncios. O histórico do que você assiste não é enviado.',
    es: 'Comparte las instalaciones y aperturas de la app, las aperturas por enlaces profundos, las cuentas creadas, los inicios de sesión y las recargas y reembolsos de monedas verificados por la tienda con nuestro socio de medición (Airbridge), para ver qué enlaces y anuncios traen gente a VORDA. En Android, Airbridge también los pasa a Meta y Google, junto con el ID de publicidad de Android, para medir y mejorar los anuncios. No se envía el historial de lo que ves.',
  },
  ios: {
    en: 'Shares app installs, opens, deep link opens, sign-ups, sign-ins and store-verified coin top-ups and refunds with our measurement partner (Airbridge) to see which links and ads bring people to VORDA. On iOS, ad networks receive only Apple’s aggregated results. No viewing history.',
    ko: '어떤 링크와 광고로 VORDA에 오는지 보기 위해 앱 설치·실행·딥링크 열기·가입·로그인과 스토어에서 확인한 코인 충전·환불 기록을 측정 협력사(Airbridge)와 공유합니다. iOS에서는 광고 매체에 Apple의 집계 결과만 전달됩니다. 시청 기록은 보내지 않습니다.',
    ja: 'どのリンクや広告からVORDAに来ているかを知るため、アプリのインストール・起動・ディープリンクからの起動・新規登録・ログインと、ストアで確認されたコインのチャージ・返金の記録を測定パートナー（Airbridge）と共有します。iOSでは、広告ネットワークが受け取るのはAppleの集計結果だけです。視聴履歴は送りません。',
    'zh-Hant':
      '為了解大家是從哪些連結和廣告來到 VORDA，我們會與測量合作夥伴（Airbridge）分享 App 的安裝、開啟、深層連結開啟、註冊、登入，以及經商店確認的金幣儲值與退款紀錄。在 iOS 上，廣告聯播網只會收到 Apple 的彙總結果。不會傳送觀看紀錄。',
    'zh-Hans':
      '为了解大家是从哪些链接和广告来到 VORDA，我们会与衡量合作伙伴（Airbridge）共享应用的安装、打开、深度链接打开、注册、登录，以及经商店确认的金币充值与退款记录。在 iOS 上，广告网络只会收到 Apple 的汇总结果。不会发送观看记录。',
    pt: 'Compartilha instalações e aberturas do app, aberturas por deep links, criações de conta, entradas e recargas e reembolsos de moedas verificados pela loja com nosso parceiro de medição (Airbridge), para ver quais links e anúncios trazem pessoas ao VORDA. No iOS, as redes de anúncios recebem apenas os resultados agregados da Apple. O histórico do que você assiste não é enviado.',
    es: 'Comparte las instalaciones y aperturas de la app, las aperturas por enlaces profundos, las cuentas creadas, los inicios de sesión y las recargas y reembolsos de monedas verificados por la tienda con nuestro socio de medición (Airbridge), para ver qué enlaces y anuncios traen gente a VORDA. En iOS, las redes publicitarias solo reciben los resultados agregados de Apple. No se envía el historial de lo que ves.',
  },
}

/** Notice for regions where measuring needs no consent. */
export const appAnalyticsNotice: Readonly<Record<Platform, Phrase>> = {
  android: {
    en: 'VORDA measures app installs, sign-ins and coin top-ups with Airbridge and also passes them, with the Android advertising ID, to Meta and Google for ad measurement. You can turn this off in Settings.',
    ko: 'VORDA는 앱 설치·로그인·코인 충전을 Airbridge로 측정하고, 광고 측정을 위해 Android 광고 ID와 함께 Meta·Google에도 전달합니다. 설정에서 끌 수 있습니다.',
    ja: 'VORDAはアプリのインストール・ログイン・コインのチャージをAirbridgeで測定し、広告の測定のためAndroidの広告IDとともにMetaとGoogleにも渡します。設定でオフにできます。',
    'zh-Hant':
      'VORDA 會透過 Airbridge 測量 App 安裝、登入和金幣儲值，並連同 Android 廣告 ID 傳給 Meta 和 Google，用於測量廣告。你可以在設定中關閉。',
    'zh-Hans':
      'VORDA 会通过 Airbridge 衡量应用安装、登录和金币充值，并连同 Android 广告 ID 传给 Meta 和 Google，用于衡量广告。你可以在设置中关闭。',
    pt: 'O VORDA mede instalações do app, entradas e recargas de moedas com a Airbridge e também repassa esses dados, com o ID de publicidade do Android, à Meta e ao Google para medir anúncios. Você pode desativar isso nas configurações.',
    es: 'VORDA mide las instalaciones de la app, los inicios de sesión y las recargas de monedas con Airbridge y también los pasa, con el ID de publicidad de Android, a Meta y Google para medir los anuncios. Puedes desactivarlo en Configuración.',
  },
  ios: {
    en: 'VORDA measures app installs, sign-ins and coin top-ups with Airbridge. Ad networks receive only Apple’s aggregated results. You can turn this off in Settings.',
    ko: 'VORDA는 앱 설치·로그인·코인 충전을 Airbridge로 측정합니다. 광고 매체에는 Apple 집계 결과만 전달됩니다. 설정에서 끌 수 있습니다.',
    ja: 'VORDAはアプリのインストール・ログイン・コインのチャージをAirbridgeで測定します。広告ネットワークが受け取るのはAppleの集計結果だけです。設定でオフにできます。',
    'zh-Hant':
      'VORDA 會透過 Airbridge 測量 App 安裝、登入和金幣儲值。廣告聯播網只會收到 Apple 的彙總結果。你可以在設定中關閉。',
    'zh-Hans':
      'VORDA 会通过 Airbridge 衡量应用安装、登录和金币充值。广告网络只会收到 Apple 的汇总结果。你可以在设置中关闭。',
    pt: 'O VORDA mede instalações do app, entradas e recargas de moedas com a Airbridge. As redes de anúncios recebem apenas os resultados agregados da Apple. Você pode desativar isso nas configurações.',
    es: 'VORDA mide las instalaciones de la app, los inicios de sesión y las recargas de monedas con Airbridge. Las redes publicitarias solo reciben los resultados agregados de Apple. Puedes desactivarlo en Configuración.',
  },
}

/** Question for regions where measuring requires consent first. */
export const appAnalyticsChoice: Readonly<Record<Platform, Phrase>> = {
  android: {
    en: 'Allow VORDA to measure app installs, sign-ins and coin top-ups with Airbridge and pass them, with the Android advertising ID, to Meta and Google for ad measurement? No viewing history is shared.',
    ko: 'VORDA가 Airbridge로 앱 설치·로그인·코인 충전을 측정하고 광고 측정을 위해 Android 광고 ID와 함께 Meta·Google에 전달하도록 허용할까요? 시청 기록은 공유하지 않습니다.',
    ja: 'VORDAがアプリのインストール・ログイン・コインのチャージをAirbridgeで測定し、広告の測定のためAndroidの広告IDとともにMetaとGoogleに渡すことを許可しますか？視聴履歴は共有しません。',
    'zh-Hant':
      '要允許 VORDA 透過 Airbridge 測量 App 安裝、登入和金幣儲值，並連同 Android 廣告 ID 傳給 Meta 和 Google，用於測量廣告嗎？不會分享觀看紀錄。',
    'zh-Hans':
      '要允许 VORDA 通过 Airbridge 衡量应用安装、登录和金币充值，并连同 Android 广告 ID 传给 Meta 和 Google，用于衡量广告吗？不会共享观看记录。',
    pt: 'Permitir que o VORDA meça instalações do app, entradas e recargas de moedas com a Airbridge e repasse esses dados, com o ID de publicidade do Android, à Meta e ao Google para medir anúncios? O histórico do que você assiste não é compartilhado.',
    es: '¿Permitir que VORDA mida las instalaciones de la app, los inicios de sesión y las recargas de monedas con Airbridge y los pase, con el ID de publicidad de Android, a Meta y Google para medir los anuncios? No se comparte el historial de lo que ves.',
  },
  ios: {
    en: 'Allow VORDA to measure app installs, sign-ins and coin top-ups with Airbridge? Ad networks receive only Apple’s aggregated results, and no viewing history is shared.',
    ko: 'VORDA가 Airbridge로 앱 설치·로그인·코인 충전을 측정하도록 허용할까요? 광고 매체에는 Apple 집계 결과만 전달되며, 시청 기록은 공유하지 않습니다.',
    ja: 'VORDAがアプリのインストール・ログイン・コインのチャージをAirbridgeで測定することを許可しますか？広告ネットワークが受け取るのはAppleの集計結果だけで、視聴履歴は共有しません。',
    'zh-Hant':
      '要允許 VORDA 透過 Airbridge 測量 App 安裝、登入和金幣儲值嗎？廣告聯播網只會收到 Apple 的彙總結果，不會分享觀看紀錄。',
    'zh-Hans':
      '要允许 VORDA 通过 Airbridge 衡量应用安装、登录和金币充值吗？广告网络只会收到 Apple 的汇总结果，不会共享观看记录。',
    pt: 'Permitir que o VORDA meça instalações do app, entradas e recargas de moedas com a Airbridge? As redes de anúncios recebem apenas os resultados agregados da Apple, e o histórico do que você assiste não é compartilhado.',
    es: '¿Permitir que VORDA mida las instalaciones de la app, los inicios de sesión y las recargas de monedas con Airbridge? Las redes publicitarias solo reciben los resultados agregados de Apple y no se comparte el historial de lo que ves.',
  },
}

export const APP_ANALYTICS_LABEL: Phrase = {
  en: 'App measurement',
  ko: '앱 측정 허용',
  ja: 'アプリの測定を許可',
  'zh-Hant': '允許 App 測量',
  'zh-Hans': '允许应用衡量',
  pt: 'Medição do app',
  es: 'Medición de la app',
}

export const PRIVACY_POLICY_LABEL: Phrase = {
  en: 'Privacy policy',
  ko: '개인정보처리방침',
  ja: 'プライバシーポリシー',
  'zh-Hant': '隱私權政策',
  'zh-Hans': '隐私政策',
  pt: 'Política de privacidade',
  es: 'Política de privacidad',
}
