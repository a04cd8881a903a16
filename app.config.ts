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
/** Without these a release would call the developer's own computer, or check no phone's owner. */
const NEEDED = {
  EXPO_PUBLIC_API_ORIGIN: 'the https origin of the service',
  EXPO_PUBLIC_WEB_ORIGIN: 'the https origin of its website',
  EXPO_PUBLIC_IDENTITY_SCRIPT: 'the https address of the identity-verification script',
}
for (const [setting, meaning] of Object.entries(NEEDED)) {
  if (variant !== 'development' && !process.env[setting]) {
    throw new Error(`A ${variant} build needs ${setting}, ${meaning}.`)
  }
}

const { name, id, scheme } = VARIANTS[variant]
const hosts = (process.env.EXPO_PUBLIC_WEB_HOSTS ?? '').split(',').flatMap(host => host.trim() || [])

const config: ExpoConfig = {
  name,
  slug: 'vorda',
  version: '1.0.0',
  scheme,
  platforms: ['android', 'web'],
  /** A video in fullscreen turns the screen itself. */
  orientation: 'portrait',
  icon: './assets/icon.png',
  userInterfaceStyle: 'dark',
  backgroundColor: '#0F0F0F',
  runtimeVersion: { policy: 'appVersion' },
  experiments: { reactCompiler: true, typedRoutes: true },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon.png' },
  android: {
    package: id,
    adaptiveIcon: {
      foregroundImage: './assets/icon-front.png',
      monochromeImage: './assets/icon-front.png',
      backgroundColor: '#E50914',
    },
    permissions: ['INTERNET', 'ACCESS_NETWORK_STATE'],
    blockedPermissions: ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE', 'SYSTEM_ALERT_WINDOW'].map(
      permission => `android.permission.${permission}`,
    ),
    intentFilters: hosts.length
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            category: ['BROWSABLE', 'DEFAULT'],
            data: hosts.map(host => ({ scheme: 'https', host })),
          },
        ]
      : [],
  },
  plugins: [
    /** Every page comes with the app: one that has yet to be fetched would be lost without a connection. */
    ['expo-router', { root: process.env.VORDA_ROUTES ?? './src/routes', asyncRoutes: false, sitemap: false }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 160, backgroundColor: '#0F0F0F' }],
    'expo-secure-store',
    'expo-localization',
    'expo-web-browser',
    'expo-iap',
    ['expo-build-properties', { android: { usesCleartextTraffic: variant === 'development' } }],
    './plugins/withPackageVisibility',
    './plugins/withLiveTextSize',
  ],
  extra: { appVariant: variant, testLoopback: variant === 'development' },
}

export default config
