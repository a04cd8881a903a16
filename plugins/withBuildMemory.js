const { withGradleProperties } = require('expo/config-plugins')

/** Gives Gradle more memory, as Expo's default is too little for many release builds. */
module.exports = config =>
  withGradleProperties(config, result => {
    const memory = result.modResults.find(({ key }) => key === 'org.gradle.jvmargs')
    memory.value = '-Xmx4g -XX:MaxMetaspaceSize=1g'
    return result
  })
