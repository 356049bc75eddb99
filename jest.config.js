// The service sends times in UTC. On a machine that is set to UTC, a forgotten conversion would go unnoticed.
process.env.TZ ||= 'Europe/Paris'

// React Native, Expo, redux, saga and XMPP packages ship modern modules; they are transformed like our own code.
const modernPackages =
  '(jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|@react-navigation/.*|' +
  '@xmpp/.*|ltx|@noble/.*|events|redux|react-redux|redux-saga|@redux-saga/.*|typed-redux-saga|lucide-react-native|immer|@dicebear/.*'

const transformFor = caller => ({
  '\\.[cm]?[jt]sx?$': ['babel-jest', {caller, plugins: [require.resolve('./scripts/jest/lazyImports.js')]}],
})

const shared = {
  transform: transformFor({name: 'babel-jest'}),
  moduleNameMapper: {'^#/(.*)$': '<rootDir>/$1'},
  transformIgnorePatterns: [`/node_modules/(?!(${modernPackages}))`],
  setupFilesAfterEnv: ['<rootDir>/scripts/jest/patience.js'],
  testPathIgnorePatterns: ['/node_modules/', '/dist/', '/android/', '/ios/'],
  modulePathIgnorePatterns: ['<rootDir>/dist', '<rootDir>/android', '<rootDir>/ios'],
}

const withServiceOutside = {
  '^#/service/testing$': '<rootDir>/scripts/jest/serviceFromOutside.js',
  ...shared.moduleNameMapper,
}

module.exports = {
  reporters: ['default', '<rootDir>/scripts/closingLine.js'],
  // A worker doesn't free all memory of finished test files, and journeys need memory for their browsers.
  workerIdleMemoryLimit: '1.5GB',
  testSequencer: '<rootDir>/scripts/jest/order.js',
  maxWorkers: '75%',
  projects: [
    {
      ...shared,
      displayName: 'core',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/**/*.test.ts'],
      setupFiles: ['<rootDir>/scripts/jest/node.js', '<rootDir>/scripts/jest/french.js'],
    },
    {
      ...shared,
      displayName: 'app',
      preset: 'jest-expo/web',
      testEnvironment: '<rootDir>/scripts/jest/browserEnvironment.js',
      moduleNameMapper: withServiceOutside,
      // With the platform "web" the compiler replaces react-native with react-native-web.
      transform: transformFor({name: 'metro', bundler: 'metro', platform: 'web'}),
      testMatch: ['<rootDir>/**/*.test.tsx'],
      setupFiles: ['<rootDir>/scripts/jest/browser.js', '<rootDir>/scripts/jest/french.js'],
      setupFilesAfterEnv: [...shared.setupFilesAfterEnv, '<rootDir>/scripts/jest/screens.js'],
    },
    ...['android', 'ios'].map(platform => ({
      ...shared,
      displayName: platform,
      preset: `jest-expo/${platform}`,
      testEnvironment: '<rootDir>/scripts/jest/phoneEnvironment.js',
      moduleNameMapper: withServiceOutside,
      transform: transformFor({name: 'metro', bundler: 'metro', platform}),
      testMatch: ['<rootDir>/**/*.phone.tsx'],
      setupFilesAfterEnv: [...shared.setupFilesAfterEnv, '<rootDir>/scripts/jest/phoneSystem.js'],
    })),
    {
      ...shared,
      displayName: 'journeys',
      transform: {'\\.[cm]?[jt]s$': '<rootDir>/scripts/jest/typesOnly.js'},
      testEnvironment: '<rootDir>/scripts/jest/journeyEnvironment.js',
      testMatch: ['<rootDir>/e2e/*.journey.ts'],
      globalSetup: '<rootDir>/e2e/bundle.js',
    },
  ],
}
