const { mkdirSync, writeFileSync } = require('node:fs')
const path = require('node:path')
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins')

/**
 * Preferences that backups leave out. The secrets couldn't be decrypted on another phone, and the measurement
 * service would mistake the other phone for this one.
 */
const KEPT_HERE = [
  'SecureStore',
  'airbridge-internal',
  'airbridge-install',
  'airbridge-user-info',
  'airbridge-user-alias',
  'airbridge-user-attributes',
  'airbridge-device-alias',
]
const RULES = `
  <include domain="sharedpref" path="."/>
  ${KEPT_HERE.map(name => `<exclude domain="sharedpref" path="${name}.xml"/>`).join('\n  ')}
  <exclude domain="database" path="airbridge.db"/>
`
/**
 * Turns off a check of Android's lint, which doesn't recognize that "." includes the excluded files and could
 * fail the build.
 */
const UNCHECKED = 'xmlns:tools="http://schemas.android.com/tools" tools:ignore="FullBackupContent"'

const FILES = {
  /** For Android 11 and earlier. */
  backup_rules: `<full-backup-content ${UNCHECKED}>${RULES}</full-backup-content>`,
  /** For backups to the cloud and transfers to another phone. */
  data_extraction_rules: `<data-extraction-rules ${UNCHECKED}>
<cloud-backup>${RULES}</cloud-backup>
<device-transfer>${RULES}</device-transfer>
</data-extraction-rules>`,
}

const writeRules = config =>
  withDangerousMod(config, [
    'android',
    result => {
      const folder = path.join(result.modRequest.platformProjectRoot, 'app/src/main/res/xml')
      mkdirSync(folder, { recursive: true })
      for (const [name, rules] of Object.entries(FILES))
        writeFileSync(path.join(folder, `${name}.xml`), rules)
      return result
    },
  ])

/**
 * The measurement SDK may bring its own backup rules, which would make the build fail. `tools:replace` gives
 * the app's rules priority.
 */
module.exports = config =>
  withAndroidManifest(writeRules(config), result => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults)
    AndroidConfig.Manifest.ensureToolsAvailable(result.modResults)
    Object.assign(application.$, {
      'android:fullBackupContent': '@xml/backup_rules',
      'android:dataExtractionRules': '@xml/data_extraction_rules',
      'tools:replace': 'android:fullBackupContent,android:dataExtractionRules',
    })
    return result
  })
