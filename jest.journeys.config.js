module.exports = {
  testEnvironment: 'node',
  testMatch: ['<rootDir>/tests/journeys/**/*.test.ts'],
  transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
  // The libraries for wallets and Bitcoin addresses, and what they stand on, ship only as modules.
  transformIgnorePatterns: [
    'node_modules/(?!(ox/|@noble|@scure|base58-js|bitcoin-address-validation))',
  ],
  moduleNameMapper: {
    '^#/(.*)$': '<rootDir>/src/$1',
    '^base58-js$': '<rootDir>/node_modules/base58-js/index.js',
  },
  modulePathIgnorePatterns: ['<rootDir>/.cache/'],
  // Globals are slow to reach from a test's sandbox, and the exchange's seeds reach this one a lot.
  sandboxInjectedGlobals: ['Math'],
  testSequencer: '<rootDir>/tests/journeys/tourFirst.js',
  testTimeout: 150_000,
  maxWorkers: 5,
};
