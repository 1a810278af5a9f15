const { createHash } = require('node:crypto');
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { chartPageBuild } = require('./scripts/build/chartPageBuild');
const { INDEX } = require('./scripts/build/directImports');

const config = getDefaultConfig(__dirname);

// The development server hands out the chart page as the plain file that it is.
chartPageBuild();

config.transformer.minifierPath = require.resolve('./scripts/build/minifier.js');

config.transformer.asyncRequireModulePath = require.resolve('./scripts/build/asyncRequire.js');

// Compiled files hold build settings and point at the files behind others' names: a change of either
// makes them stale.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = createHash('md5')
  .update(JSON.stringify(settings.sort()))
  .update(existsSync(INDEX) ? readFileSync(INDEX) : '')
  .update(readFileSync(require.resolve('./scripts/build/directImports')))
  .digest('hex');

// A release knows its modules by number. The build asks which files they are, to weigh them.
if (process.env.MODULE_NAMES) {
  const names = {};
  const { createModuleIdFactory } = config.serializer;
  config.serializer.createModuleIdFactory = () => {
    const idOf = createModuleIdFactory();
    return (file, ...rest) => {
      const id = idOf(file, ...rest);
      names[id] ??= path.relative(__dirname, file).replaceAll('\\', '/');
      return id;
    };
  };
  process.on('exit', () => writeFileSync(process.env.MODULE_NAMES, JSON.stringify(names)));
}

const SVG = path.join(__dirname, 'src/platform/svg.ts');
const LIST_NATIVE = path.join(__dirname, 'scripts/build/flashListNative.js');
/** What packages only hand on and the app never uses: the file that asks, and what it asks for. */
const UNUSED = [
  // Messages in sixty languages, the reader of JSON Schema, the compiler of schemas.
  [/\/zod\/v4\/\w+\/(index|external)\.js$/, /\/(locales\/index|from-json-schema|compile)\.js$/],
  // `Animated.FlatList` and its sibling: the list library needs `Animated` only for its scroll view.
  [/\/react-native-web\/.*\/Animated\/Animated\.js$/, /\/Animated(Flat|Section)List$/],
];
config.resolver.resolveRequest = (context, name, platform) => {
  const origin = context.originModulePath.replaceAll('\\', '/');
  if (name === 'react-native-svg') return { type: 'sourceFile', filePath: SVG };
  if (origin.includes('/@shopify/flash-list/') && /^react-native(-web\/dist\/index)?$/.test(name)) {
    return { type: 'sourceFile', filePath: LIST_NATIVE };
  }
  if (UNUSED.some(([from, what]) => from.test(origin) && what.test(name))) return { type: 'empty' };
  return context.resolveRequest(context, name, platform);
};

module.exports = config;
