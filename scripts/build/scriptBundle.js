// Bundles what stands beside the app's own bundle, such as the worker and the page's script.
const path = require('node:path');
const { buildSync } = require('esbuild');

const ROOT = path.join(__dirname, '../..');

/** What the app's scripts are written for. `src/platform/standIns.ts` adds what these lack. */
const BROWSERS = ['chrome92', 'firefox115', 'safari15.4'];

/** The script, or the style sheet, that `entry` makes. `options` are those of esbuild. */
function scriptBundle(entry, options) {
  const { outputFiles } = buildSync({
    absWorkingDir: ROOT,
    entryPoints: [entry],
    bundle: true,
    minify: true,
    write: false,
    target: BROWSERS,
    legalComments: 'none',
    logLevel: 'warning',
    ...options,
  });
  return outputFiles[0].text.trim();
}

module.exports = { BROWSERS, scriptBundle };
