const preset = require('jest-expo/web/jest-preset');

// Users live everywhere: a test that passes only in its author's zone fails for everybody. Workers
// inherit it.
process.env.TZ ??= 'Pacific/Auckland';

/** Packages that ship untranspiled modules and must go through Babel. */
const transpiled = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@react-navigation',
  'react-native-.*',
  '@shopify',
  'lucide-react-native',
  '@noble',
  '@scure',
  'ox/',
  'base58-js',
  'bitcoin-address-validation',
  'until-async',
].join('|');

module.exports = {
  ...preset,
  // Busy machines need longer than the usual five seconds to start an exchange.
  testTimeout: 60_000,
  // Globals are slow to reach from a test's sandbox, and the exchange's seeds reach this one a lot.
  sandboxInjectedGlobals: ['Math'],
  testMatch: ['<rootDir>/{src,exchange,scripts,bench}/**/*.test.{ts,tsx}'],
  moduleNameMapper: {
    // Tests read the app's English texts.
    '^#/shared/localization/core/i18n$': '<rootDir>/tests/i18n.ts',
    ...preset.moduleNameMapper,
    // It offers nothing to `require`.
    '^base58-js$': '<rootDir>/node_modules/base58-js/index.js',
    '^react-native$': 'react-native-web',
    '^react-native-svg$': '<rootDir>/src/platform/svg.ts',
  },
  // Icons are modules with an extension of their own.
  transform: { ...preset.transform, '\\.mjs$': preset.transform['\\.[jt]sx?$'] },
  transformIgnorePatterns: [`node_modules/(?!(${transpiled}))`],
  setupFiles: [...(preset.setupFiles ?? []), '<rootDir>/tests/setup.ts'],
  setupFilesAfterEnv: [...(preset.setupFilesAfterEnv ?? []), '<rootDir>/tests/setupAfterEnv.ts'],
  watchPathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/.cache/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/.cache/'],
};
