// Builds the page that draws the market charts: one file, with its script, styles and font inside.
// It goes where the development server and the app's build take their plain files from.
//   node scripts/build/chartPageBuild.js
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const path = require('node:path');
const { buildSync } = require('esbuild');

const ROOT = path.join(__dirname, '../..');
const SOURCE = path.join(ROOT, 'src/chartPage');
const TARGET = path.join(ROOT, 'public/chart.html');

function bundle(entry) {
  const { outputFiles } = buildSync({
    absWorkingDir: ROOT,
    entryPoints: [path.join(SOURCE, entry)],
    define: { 'process.env.NODE_ENV': '"production"' },
    loader: { '.woff2': 'dataurl' },
    bundle: true,
    minify: true,
    write: false,
    target: 'es2022',
    legalComments: 'none',
    logLevel: 'warning',
  });
  return outputFiles[0].text.trim();
}

function chartPageBuild() {
  const script = bundle('main.ts').replaceAll('</script', '<\\/script');
  const page = readFileSync(path.join(SOURCE, 'page.html'), 'utf8')
    .replace('<!-- style -->', () => `<style>${bundle('page.css')}</style>`)
    .replace('<!-- script -->', () => `<script>${script}</script>`);
  if (!existsSync(TARGET) || readFileSync(TARGET, 'utf8') !== page) {
    writeFileSync(TARGET, page);
  }
}

module.exports = { chartPageBuild };

if (require.main === module) {
  chartPageBuild();
}
