const { createHash } = require('node:crypto');
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { chartPageBuild } = require('./scripts/build/chartPageBuild');
const { INDEX } = require('./scripts/build/directImports');
const { packageTrimmed } = require('./scripts/build/packagesTrim');

/** Started by `appBuild`, which has trimmed the packages. */
const IS_BUILD = Boolean(process.env.MODULE_NAMES);

const config = getDefaultConfig(__dirname);

// The development server hands out the chart page as the plain file that it is, made anew for each load.
chartPageBuild();
config.server.enhanceMiddleware = (middleware) => (request, response, next) => {
  if (request.url.startsWith('/chart.html')) chartPageBuild();
  return middleware(request, response, next);
};

config.transformer.minifierPath = require.resolve('./scripts/build/minifier.js');

config.transformer.asyncRequireModulePath = require.resolve('./scripts/build/asyncRequire.js');

// Compiled files hold build settings and point at the files behind others' names: a change of either
// makes them stale.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = createHash('md5')
  .update(JSON.stringify(settings.sort()))
  .update(existsSync(INDEX) ? readFileSync(INDEX) : '')
  .update(readFileSync(require.resolve('./scripts/build/directImports')))
  .update(readFileSync(require.resolve('./scripts/build/awaitsFollowed')))
  .digest('hex');

// A release knows its modules by number. The build asks which files they are, to weigh them.
if (IS_BUILD) {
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

/**
 * What a release never calls, and would load with its first screen: a check of styles for those who
 * develop, and another way to declare screens than the app's.
 */
const isUnused = (name, { originModulePath }) =>
  (name === './validate' && originModulePath.includes('react-native-web')) ||
  (name === './StaticNavigation.js' && originModulePath.endsWith('createNavigatorFactory.js'));

const SVG = path.join(__dirname, 'src/platform/svg.ts');
config.resolver.resolveRequest = (context, name, platform) => {
  if (IS_BUILD && isUnused(name, context)) return { type: 'empty' };
  const filePath = name === 'react-native-svg' ? SVG : IS_BUILD && packageTrimmed(name);
  if (filePath) return { type: 'sourceFile', filePath };
  return context.resolveRequest(context, name, platform);
};

module.exports = config;
