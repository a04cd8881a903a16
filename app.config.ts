import path from 'node:path'
import type { ExpoConfig } from 'expo/config'

const VARIANTS = {
  development: { name: 'VORDA Dev', id: 'com.zanto.vorda.dev', scheme: 'vorda-dev' },
  preview: { name: 'VORDA Preview', id: 'com.zanto.vorda.preview', scheme: 'vorda-preview' },
  production: { name: 'VORDA', id: 'com.zanto.vorda', scheme: 'vorda' },
}

const isVariant = (name: string): name is keyof typeof VARIANTS => Object.hasOwn(VARIANTS, name)

const variant = process.env.VORDA_VARIANT || 'development'
if (!isVariant(variant)) {
  throw new Error(`VORDA_VARIANT is "${variant}"; it must be one of ${Object.keys(VARIANTS).join(', ')}.`)
}
/** Matches an https origin without a path. With any other address, a release would fail as soon as it starts. */
const HTTPS_ORIGIN = /^https:\/\/[^/?#@]+\/?$/
const HTTPS_ADDRESS = /^https:\/\/./

/**
 * Settings that releases and previews need. Without them, the app would call the developer's own computer,
 * couldn't verify identities or open links, and would show sample contact details.
 */
const NEEDED: Record<string, [meaning: string, form?: RegExp]> = {
  EXPO_PUBLIC_API_ORIGIN: ['the https origin of the service, without a path', HTTPS_ORIGIN],
  EXPO_PUBLIC_WEB_ORIGIN: ['the https origin of its website, without a path', HTTPS_ORIGIN],
  EXPO_PUBLIC_WEB_HOSTS: ['the hosts of that website, separated by commas'],
  EXPO_PUBLIC_IDENTITY_SCRIPT: ['the https address of the identity-verification script', HTTPS_ADDRESS],
  EXPO_PUBLIC_OPERATOR_IDENTITY: ['the legal identity of the company that runs the service'],
  EXPO_PUBLIC_OPERATOR_CONTACT: ['the contact details of that company'],
  EXPO_PUBLIC_SUPPORT_EMAIL: ['the e-mail address of support'],
  EXPO_PUBLIC_PARTNERSHIP_EMAIL: ['the e-mail address for creators'],
}
for (const [setting, [meaning, form = /./]] of Object.entries(NEEDED)) {
  if (variant !== 'development' && !form.test(process.env[setting] ?? '')) {
    throw new Error(`A ${variant} build needs ${setting}, ${meaning}.`)
  }
}

const { name, id, scheme } = VARIANTS[variant]
const versionCode = Number(process.env.VORDA_VERSION_CODE || 1)
if (!Number.isSafeInteger(versionCode) || versionCode < 1) {
  throw new Error('VORDA_VERSION_CODE must be a whole number; the store takes only a higher one each time.')
}

/**
 * An installed app only accepts updates that are signed with this certificate. The certificate is part of the
 * build, so it can't be added later.
 */
const { VORDA_UPDATES_URL: updatesUrl, VORDA_UPDATES_CERTIFICATE: certificate } = process.env
if (updatesUrl && !certificate) {
  throw new Error(
    'VORDA_UPDATES_URL needs VORDA_UPDATES_CERTIFICATE, the file of the certificate that new code is signed with.',
  )
}

/** Pages of the website that open in the app. All other pages open in the browser. */
const PAGES = [
  { path: '/coins' },
  { path: '/app-reward' },
  ...['work', 'creator', 'watch', 'posts'].map(folder => ({ pathPrefix: `/${folder}/` })),
]
const hostsIn = (setting = '') => setting.split(',').flatMap(host => host.trim() || [])
const hosts = hostsIn(process.env.EXPO_PUBLIC_WEB_HOSTS)
/** Hosts of short links. The measurement service resolves them to pages. */
const measurementHosts = hostsIn(process.env.EXPO_PUBLIC_MEASUREMENT_HOSTS)

/** Without an account at the measurement service, the app measures nothing and doesn't ask for consent. */
const { VORDA_MEASUREMENT_APP: measuredApp, VORDA_MEASUREMENT_TOKEN: measurementToken } = process.env
const measured = Boolean(measuredApp && measurementToken)

const config: ExpoConfig = {
  name,
  slug: 'vorda',
  /**
   * Raise this with every native change, as updates only reach builds of the same version. Measurement needs
   * at least 1.0.3, the first version that waits for consent.
   */
  version: '1.0.3',
  scheme,
  platforms: ['android', 'web'],
  /** Pages are always upright. A fullscreen video rotates the screen itself. */
  orientation: 'portrait',
  icon: './assets/icon.png',
  userInterfaceStyle: 'dark',
  backgroundColor: '#0F0F0F',
  runtimeVersion: { policy: 'appVersion' },
  /**
   * The app checks for updates itself, after its first page has opened. The expo-updates package does so only
   * after a crash.
   */
  updates:
    updatesUrl && certificate
      ? {
          url: updatesUrl,
          fallbackToCacheTimeout: 0,
          checkAutomatically: 'ON_ERROR_RECOVERY',
          codeSigningCertificate: path.relative(__dirname, certificate),
          codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        }
      : { enabled: false },
  experiments: { reactCompiler: true, typedRoutes: true },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon.png' },
  android: {
    package: id,
    /** Google's configuration file for notifications on Android. */
    googleServicesFile: process.env.VORDA_GOOGLE_SERVICES || undefined,
    versionCode,
    adaptiveIcon: {
      foregroundImage: './assets/icon-front.png',
      monochromeImage: './assets/icon-front.png',
      backgroundColor: '#E50914',
    },
    /** The foreground service keeps the controls for a TV available while the app is in the background. */
    permissions: [
      'INTERNET',
      'ACCESS_NETWORK_STATE',
      'FOREGROUND_SERVICE',
      'FOREGROUND_SERVICE_MEDIA_PLAYBACK',
    ],
    /** Packages request these permissions for features that the app doesn't use. */
    blockedPermissions: [
      'READ_EXTERNAL_STORAGE',
      'WRITE_EXTERNAL_STORAGE',
      'SYSTEM_ALERT_WINDOW',
      'ACCESS_WIFI_STATE',
      'USE_BIOMETRIC',
      'USE_FINGERPRINT',
    ].map(permission => `android.permission.${permission}`),
    intentFilters: [
      hosts.flatMap(host => PAGES.map(page => ({ scheme: 'https', host, ...page }))),
      ...measurementHosts.map(host => [{ scheme: 'https', host }]),
    ].flatMap(data =>
      data.length ? [{ action: 'VIEW', autoVerify: true, category: ['BROWSABLE', 'DEFAULT'], data }] : [],
    ),
  },
  plugins: [
    // `asyncRoutes: false` includes all pages in the app, as they couldn't be downloaded without a
    // connection.
    ['expo-router', { root: process.env.VORDA_ROUTES ?? './src/routes', asyncRoutes: false, sitemap: false }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 160, backgroundColor: '#0F0F0F' }],
    // Removes the bar behind the phone's navigation buttons, in light and dark themes.
    ['expo-navigation-bar', { enforceContrast: false, style: 'light' }],
    // `configureAndroidBackup` is off, because ./plugins/withOwnBackupRules writes the rules for backups.
    ['expo-secure-store', { configureAndroidBackup: false }],
    'expo-localization',
    'expo-web-browser',
    'expo-iap',
    // `receiverAppId` names the app that plays videos on a TV. Without it, the TV uses its default player.
    [
      'react-native-google-cast',
      {
        receiverAppId: process.env.VORDA_CAST_RECEIVER || undefined,
        androidPlayServicesCastFrameworkVersion: '22.1.0',
        expandedController: true,
      },
    ],
    [
      'expo-notifications',
      { icon: './assets/icon-notification.png', color: '#E50914', defaultChannel: 'default' },
    ],
    ['expo-build-properties', { android: { usesCleartextTraffic: variant === 'development' } }],
    // The measurement SDK starts before any script. airbridge.json keeps it inactive until the viewer
    // consents.
    [
      'airbridge-expo-sdk',
      {
        appName: measuredApp || 'unmeasured',
        appToken: measurementToken || 'none',
        customDomains: measurementHosts,
      },
    ],
    './plugins/withResponseTimeout',
    './plugins/withPackageVisibility',
    './plugins/withLiveSettings',
    './plugins/withNewIntents',
    './plugins/withFrontActivity',
    './plugins/withOwnBackupRules',
    './plugins/withOwnLooks',
    './plugins/withBuildMemory',
    ...(variant === 'development' ? [] : ['./plugins/withReleaseKey']),
  ],
  extra: {
    appVariant: variant,
    testLoopback: variant === 'development',
    mmp: { mode: measured ? 'live' : 'off', sdkEnabled: measured, liveEnabled: measured },
  },
}

export default config
