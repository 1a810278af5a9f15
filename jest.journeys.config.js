module.exports = {
  testEnvironment: 'node',
  testMatch: ['<rootDir>/tests/journeys/**/*.test.ts'],
  transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1' },
  modulePathIgnorePatterns: ['<rootDir>/.cache/'],
  testTimeout: 150_000,
  maxWorkers: 3,
};
