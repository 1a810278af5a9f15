module.exports = {
  testEnvironment: 'node',
  testMatch: ['<rootDir>/tests/journeys/**/*.test.ts'],
  transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
  // The wallet library and what it stands on ship only as modules.
  transformIgnorePatterns: ['node_modules/(?!(ox/|@noble|@scure))'],
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1' },
  modulePathIgnorePatterns: ['<rootDir>/.cache/'],
  testTimeout: 150_000,
  maxWorkers: 3,
};
