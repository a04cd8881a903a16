const { withAppBuildGradle } = require('expo/config-plugins')

/** Gradle reads the key and its passwords from the environment, so that no file contains them. */
const KEY = `signingConfigs {
        release {
            def settings = ['VORDA_KEY_FILE', 'VORDA_KEY_FILE_PASSWORD', 'VORDA_KEY_ALIAS', 'VORDA_KEY_PASSWORD']
            def missing = settings.findAll { !System.getenv(it) }
            if (missing.isEmpty()) {
                storeFile file(System.getenv('VORDA_KEY_FILE'))
                storePassword System.getenv('VORDA_KEY_FILE_PASSWORD')
                keyAlias System.getenv('VORDA_KEY_ALIAS')
                keyPassword System.getenv('VORDA_KEY_PASSWORD')
            } else if (gradle.startParameter.taskNames.any { it =~ /(?i)(assemble|bundle|install)release/ }) {
                throw new GradleException('A release is signed with a key of its own: set ' + missing.join(', ') + '.')
            }
        }`

/** Matches where the release build uses the public debug key. */
const DEBUG_KEY = /(\brelease \{[^{}]*?signingConfig)\s*=?\s*signingConfigs\.debug/

module.exports = config =>
  withAppBuildGradle(config, result => {
    const { contents } = result.modResults
    if (!DEBUG_KEY.test(contents)) throw new Error('The native project signs releases in a way unknown here.')
    result.modResults.contents = contents
      .replace(DEBUG_KEY, '$1 = signingConfigs.release')
      .replace('signingConfigs {', KEY)
    return result
  })
