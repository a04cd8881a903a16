/**
 * Generates the Android project in a separate folder, and checks settings that otherwise only fail on a
 * phone.
 */
import { spawnSync } from 'node:child_process'
import {
  cpSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import path from 'node:path'
import { PNG } from 'pngjs'
import { quiet, root, binPath } from './prepare.mjs'

const folder = path.join(root, 'dist/native')
rmSync(folder, { recursive: true, force: true })
mkdirSync(folder, { recursive: true })
const entries = [
  'app.config.ts',
  'package.json',
  'airbridge.json',
  'plugins',
  'modules',
  'assets',
  'src/routes',
]
for (const entry of entries) {
  if (existsSync(path.join(root, entry)))
    cpSync(path.join(root, entry), path.join(folder, entry), { recursive: true })
}
symlinkSync(path.join(root, 'node_modules'), path.join(folder, 'node_modules'), 'junction')

const certificate = path.join(folder, 'certificate.pem')
writeFileSync(certificate, '-----BEGIN CERTIFICATE-----\nc2FtcGxl\n-----END CERTIFICATE-----\n')

const env = {
  ...process.env,
  ...quiet,
  VORDA_VARIANT: 'production',
  EXPO_PUBLIC_API_ORIGIN: 'https://api.vorda.example',
  EXPO_PUBLIC_WEB_ORIGIN: 'https://vorda.example',
  EXPO_PUBLIC_IDENTITY_SCRIPT: 'https://identity.example/sdk.js',
  EXPO_PUBLIC_WEB_HOSTS: 'vorda.example',
  EXPO_PUBLIC_MEASUREMENT_HOSTS: 'links.vorda.example',
  VORDA_MEASUREMENT_APP: 'vorda',
  VORDA_MEASUREMENT_TOKEN: 'secret',
  VORDA_VERSION_CODE: '7',
  VORDA_UPDATES_URL: 'https://updates.vorda.example',
  VORDA_UPDATES_CERTIFICATE: certificate,
  EXPO_PUBLIC_OPERATOR_IDENTITY: 'Vorda Ltd., Seoul',
  EXPO_PUBLIC_OPERATOR_CONTACT: 'help@vorda.example',
  EXPO_PUBLIC_SUPPORT_EMAIL: 'help@vorda.example',
  EXPO_PUBLIC_PARTNERSHIP_EMAIL: 'creators@vorda.example',
}
const { status } = spawnSync(binPath('expo'), ['prebuild', '--platform', 'android', '--no-install'], {
  cwd: folder,
  env,
  stdio: 'inherit',
  shell: process.platform === 'win32',
})
if (status !== 0) process.exit(1)

const read = file => readFileSync(path.join(folder, 'android', file), 'utf8')
const manifest = read('app/src/main/AndroidManifest.xml')
const gradle = read('app/build.gradle')
const activity = read('app/src/main/java/com/zanto/vorda/MainActivity.kt')
const styles = read('app/src/main/res/values/styles.xml')
const linksOn = host => manifest.match(new RegExp(`<data [^>]*android:host="${host}"[^>]*>`, 'g')) ?? []
const backupRules =
  read('app/src/main/res/xml/backup_rules.xml') + read('app/src/main/res/xml/data_extraction_rules.xml')
/**
 * Android 11 and earlier read one set of backup rules. Later versions have a set for the cloud and one for
 * transfers to another phone. An excluded file must be in all three.
 */
const isExcludedFromBackup = file =>
  backupRules.split(`<exclude domain="sharedpref" path="${file}.xml"`).length - 1 === 3
const webLinks = linksOn('vorda.example')
const isBlocked = name => manifest.includes(`android.permission.${name}" tools:node="remove"`)
const activityNamed = name =>
  new RegExp(`<activity android:name="\\.${name}"[^]*?</activity>`).exec(manifest)?.[0] ?? ''
const queries = /<queries>([^]*)<\/queries>/.exec(manifest)?.[1] ?? ''

/**
 * True if the build copies airbridge.json into the app. The SDK reads the file at each launch, before any
 * script runs.
 */
const copiesMeasurementConfig = readFileSync(
  path.join(root, 'node_modules/airbridge-react-native-sdk/android/copy-airbridge-json.gradle'),
  'utf8',
).includes('"../airbridge.json"')
const measurementConfig = JSON.parse(readFileSync(path.join(folder, 'airbridge.json'), 'utf8'))

/**
 * Lists the native modules in the project. The app also starts without its own modules, so a missing one
 * would go unnoticed.
 */
const { stdout: modulesJson } = spawnSync(
  binPath('expo-modules-autolinking'),
  ['resolve', '-p', 'android', '--json'],
  {
    cwd: folder,
    encoding: 'utf8',
    shell: process.platform === 'win32',
  },
)
const linkedModules = JSON.parse(modulesJson).modules.map(({ packageName }) => packageName)
// Leaves out files such as ".DS_Store", which macOS adds to folders.
const ownModules = readdirSync(path.join(root, 'modules')).filter(name => !name.startsWith('.'))

/** Returns the width of the notification icon's visible part, as a share of the icon's width. */
function notificationIconWidth() {
  const icon = path.join(folder, 'android/app/src/main/res/drawable-xxxhdpi/notification_icon.png')
  const { width, data } = PNG.sync.read(readFileSync(icon))
  const visibleColumns = Array.from({ length: data.length / 4 }, (_, pixel) => pixel)
    .filter(pixel => data[4 * pixel + 3] > 0)
    .map(pixel => pixel % width)
  return (Math.max(...visibleColumns) - Math.min(...visibleColumns) + 1) / width
}

/**
 * Returns true if app.config.ts reports an error when the environment variable `setting` has this `value`.
 */
function rejectsSetting(setting, value = '') {
  const { stderr } = spawnSync(process.execPath, ['--import', 'tsx', '--eval', "import('./app.config.ts')"], {
    cwd: folder,
    encoding: 'utf8',
    env: { ...env, [setting]: value },
  })
  return stderr.includes(` needs ${setting}, `)
}

const checks = {
  'measurement that is off until the viewer consents':
    copiesMeasurementConfig &&
    measurementConfig.sdkEnabled === false &&
    measurementConfig.autoStartTrackingEnabled === false,
  /**
   * Links for signing in or setting a new password contain secrets, which the measurement service must not
   * get.
   */
  'measurement that only reports its own links': measurementConfig.trackAirbridgeDeeplinkOnlyEnabled === true,
  'links of the measurement service': linksOn('links.vorda.example').length === 1,
  "the app's own native modules": ownModules.every(name => linkedModules.includes(name)),
  /** Gradle builds nothing if a module has none. */
  "a version name for each of the app's own native modules": ownModules.every(name =>
    /\bversionName '/.test(readFileSync(path.join(folder, 'modules', name, 'android/build.gradle'), 'utf8')),
  ),
  'links and notifications that open once, even while the app starts':
    /intent = Intent\(\)[^]*super\.onCreate\(null\)/.test(activity) &&
    /fun onNewIntent\(.*\) \{\s+setIntent\(intent\)/.test(activity),
  'a restart of the script that does not open the last link again':
    /forgetLink = \{ intent = Intent\(\) \}[^]*addBeforeDestroyListener\(forgetLink\)/.test(activity),
  'a payment window that stays open when the icon opens the app':
    activityNamed('FrontActivity').includes('android.intent.category.LAUNCHER') &&
    !activityNamed('MainActivity').includes('android.intent.category.LAUNCHER') &&
    activity.includes('class FrontActivity'),
  'notifications that open MainActivity directly': activityNamed('MainActivity').includes(
    'expo.modules.notifications.OPEN_APP_ACTION',
  ),
  'the package id': gradle.includes("applicationId 'com.zanto.vorda'"),
  "the app's URL scheme": manifest.includes('android:scheme="vorda"'),
  'links of the website': webLinks.some(link => link.includes('android:pathPrefix="/work/"')),
  "website links that are limited to the app's pages": webLinks.every(link => link.includes('android:path')),
  'the permission to use the network': manifest.includes('android.permission.INTERNET'),
  'a block on unused permissions': [
    'READ_EXTERNAL_STORAGE',
    'ACCESS_WIFI_STATE',
    'USE_BIOMETRIC',
    'USE_FINGERPRINT',
  ].every(isBlocked),
  'a ban on unencrypted HTTP in production': !manifest.includes('usesCleartextTraffic="true"'),
  'a check that the service has an https origin': [
    'http://api.vorda.example',
    'https://vorda.example/api',
  ].every(origin => rejectsSetting('EXPO_PUBLIC_API_ORIGIN', origin)),
  'the version code from VORDA_VERSION_CODE': /versionCode 7\b/.test(gradle),
  'a separate signing key for releases': /release \{[^{}]*signingConfig = signingConfigs\.release/.test(
    gradle,
  ),
  'a transparent navigation bar': [
    'android:enforceNavigationBarContrast',
    'expoEnforceNavigationBarContrast',
  ].every(name => new RegExp(`name="${name}"[^>]*>false<`).test(styles)),
  "the app's own colours and text layout": [
    'colorAccent">@android:color/white',
    'android:autofilledHighlight">@android:color/transparent',
    'android:textViewStyle">@style/MeasuredText',
    'android:useBoundsForWidth">false',
  ].every(item => styles.includes(`<item name="${item}<`)),
  'the portrait orientation': manifest.includes('android:screenOrientation="portrait"'),
  'access to browsers': queries.includes('android:scheme="https"'),
  'the <queries> of packages': queries.includes('android.intent.category.BROWSABLE'),
  'access to mail apps': queries.includes('android:scheme="mailto"'),
  "backups without secrets and the measurement SDK's identity": ['SecureStore', 'airbridge-install'].every(
    isExcludedFromBackup,
  ),
  'backup rules that replace those of packages': [
    'android:fullBackupContent="@xml/backup_rules"',
    'android:dataExtractionRules="@xml/data_extraction_rules"',
    'tools:replace="android:fullBackupContent,android:dataExtractionRules"',
  ].every(rule => manifest.includes(rule)),
  'pages that stay open when display settings change': [
    'fontScale',
    'density',
    'navigation',
    'colorMode',
  ].every(change => new RegExp(`configChanges="([^"]*[|])?${change}[|"]`).test(manifest)),
  'a notification icon without a margin': notificationIconWidth() > 0.9,
  'signed updates':
    manifest.includes('BEGIN CERTIFICATE') &&
    manifest.includes('CODE_SIGNING_METADATA') &&
    rejectsSetting('VORDA_UPDATES_CERTIFICATE'),
  'a check for the operator and its addresses': [
    'EXPO_PUBLIC_OPERATOR_IDENTITY',
    'EXPO_PUBLIC_OPERATOR_CONTACT',
    'EXPO_PUBLIC_SUPPORT_EMAIL',
    'EXPO_PUBLIC_PARTNERSHIP_EMAIL',
  ].every(setting => rejectsSetting(setting)),
  'updates bound to the app version': read('app/src/main/res/values/strings.xml').includes(
    'expo_runtime_version',
  ),
}
const missing = Object.keys(checks).filter(name => !checks[name])
for (const name of missing) console.error(`The Android project lacks ${name}.`)
process.exit(missing.length ? 1 : 0)
