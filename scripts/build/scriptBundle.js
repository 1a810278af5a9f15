// Bundles what stands beside the app's own bundle, such as the worker and the page's script.
const path = require('node:path');
const { buildSync } = require('esbuild');

const ROOT = path.join(__dirname, '../..');

/** The script, or the style sheet, that `entry` makes. `options` are those of esbuild. */
function scriptBundle(entry, options) {
  const { outputFiles } = buildSync({
    absWorkingDir: ROOT,
    entryPoints: [entry],
    bundle: true,
    minify: true,
    write: false,
    target: 'es2022',
    legalComments: 'none',
    logLevel: 'warning',
    ...options,
  });
  return outputFiles[0].text.trim();
}

module.exports = { scriptBundle };
