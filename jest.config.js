const { watchPlugins: _, ...preset } = require('jest-expo/android/jest-preset')

/** Packages published as modules, which jest has to translate. */
const published =
  '(jest-)?react-native|@react-native(-community)?|expo|@expo|react-navigation|@react-navigation|standard-navigation|better-auth|@better-auth|@better-fetch|better-call|nanostores|jose|@noble|defu|rou3'

/** These load with other packages, and the app uses nothing of them. Every test file would pay for them. */
const unused = {
  '^(@expo/ui/jetpack-compose|expo-symbols)$': '<rootDir>/tests/nothing',
  '^\\.\\./locales/index\\.cjs$': '../locales/en.cjs',
}

const shared = {
  moduleFileExtensions: ['ts', 'tsx', 'js', 'mjs', 'json'],
  transformIgnorePatterns: [`/node_modules/(?!(${published}))`],
}
const inNode = {
  ...shared,
  testEnvironment: 'node',
  moduleNameMapper: {
    ...unused,
    '^@/platform/(\\w+)$': '<rootDir>/src/platform/$1/fake',
    '^@/(.*)$': '<rootDir>/src/$1',
  },
  transform: { '\\.(mjs|[jt]sx?)$': 'babel-jest' },
}

const GROUND = ['copy', 'contract', 'rules'].map(folder => `<rootDir>/src/${folder}`)

module.exports = {
  /** A busy machine is no fault, and takes minutes to translate the sign-in server for the first test that needs it. */
  testTimeout: 600_000,
  projects: [
    /** Pure rules and the local service. */
    { ...inNode, displayName: 'ground', roots: [...GROUND, '<rootDir>/service'] },
    /** Everything that draws, with the device's facilities played by their fakes. */
    {
      ...preset,
      ...shared,
      displayName: 'app',
      roots: ['<rootDir>/src'],
      testPathIgnorePatterns: GROUND.map(folder => folder.replace('<rootDir>', '')),
      resolver: 'react-native-worklets/jest/resolver.js',
      setupFiles: [...preset.setupFiles, 'react-native-gesture-handler/jestSetup'],
      setupFilesAfterEnv: ['<rootDir>/tests/patience.ts'],
      moduleNameMapper: {
        ...unused,
        '^@/platform/(\\w+)$': '<rootDir>/src/platform/$1/fake',
        ...preset.moduleNameMapper,
      },
      transform: { ...preset.transform, '\\.mjs$': 'babel-jest' },
    },
    /** The real client against the local service. */
    {
      ...inNode,
      displayName: 'journeys',
      roots: ['<rootDir>/tests/journeys'],
      moduleNameMapper: {
        '^(react-native|expo-(constants|linking|network|web-browser))$': '<rootDir>/tests/journeys/phone',
        ...inNode.moduleNameMapper,
      },
      /** Modules load when first read, as in the app: a journey names the service before the app looks for it. */
      transform: {
        '\\.(mjs|[jt]sx?)$': [
          'babel-jest',
          { plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: true }]] },
        ],
      },
    },
  ],
}
