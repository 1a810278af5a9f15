// All but the exchange's helpers for tests, which need what Jest gives to a sandbox.
const OUTSIDE = `^${__dirname}/(exchange/(?!test)|node_modules/playwright-core/)`;

// Journeys choose days in calendars as the exchange counts them. A phone elsewhere has others.
process.env.TZ = 'UTC';

module.exports = {
  testEnvironment: '<rootDir>/tests/journeys/Environment.js',
  testMatch: ['<rootDir>/tests/journeys/**/*.test.ts'],
  transform: {
    [OUTSIDE]: '<rootDir>/tests/journeys/outside.js',
    '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }],
  },
  transformIgnorePatterns: ['node_modules/(?!playwright-core/)'],
  setupFiles: ['<rootDir>/src/platform/asyncContext.ts'],
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1' },
  modulePathIgnorePatterns: ['<rootDir>/.cache/'],
  testSequencer: '<rootDir>/tests/journeys/tourFirst.js',
  testTimeout: 300_000,
  maxWorkers: '75%',
};
