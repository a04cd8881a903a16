const { watchPlugins: _, ...preset } = require('jest-expo/android/jest-preset')

// The texts that tests expect contain dates, which depend on the time zone.
process.env.TZ = 'UTC'

// Some containers set this to "production". Jest would then load React's production version, in which
// components can't be tested.
process.env.NODE_ENV = 'test'

/** Packages that are published as ES modules, which Jest has to compile. */
const published =
  '(jest-)?react-native|@react-native(-community)?|expo|@expo|react-navigation|@react-navigation|standard-navigation|better-auth|@better-auth|@better-fetch|better-call|nanostores|jose|@noble|defu|rou3'

/**
 * Modules that other packages load, although the app doesn't use them. Tests load small replacements, so that
 * each test file starts faster.
 */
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
  /** Long enough for a busy machine, on which compiling the sign-in server for the first test takes minutes. */
  testTimeout: 600_000,
  projects: [
    // Pure functions and the local service.
    { ...inNode, displayName: 'ground', roots: [...GROUND, '<rootDir>/service'] },
    // Components and hooks, with the fakes of src/platform in place of the device.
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
    // The real client with the local service.
    {
      ...inNode,
      displayName: 'journeys',
      roots: ['<rootDir>/tests/journeys'],
      moduleNameMapper: {
        '^(react-native|expo-(constants|linking|network|web-browser))$': '<rootDir>/tests/journeys/phone',
        ...inNode.moduleNameMapper,
      },
      /**
       * Loads modules when they are first used, as in the app. A test can then set the service's address
       * before the app reads it.
       */
      transform: {
        '\\.(mjs|[jt]sx?)$': [
          'babel-jest',
          { plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: true }]] },
        ],
      },
    },
  ],
}
