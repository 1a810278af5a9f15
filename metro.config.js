const { createHash } = require('node:crypto');
const { existsSync, readFileSync } = require('node:fs');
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

const SVG = path.join(__dirname, 'src/platform/svg.ts');
config.resolver.resolveRequest = (context, name, platform) =>
  name === 'react-native-svg'
    ? { type: 'sourceFile', filePath: SVG }
    : context.resolveRequest(context, name, platform);

module.exports = config;
