// Builds the page that draws the market charts, with its styles and font inside, and its script. They
// go where the development server and the app's build take their plain files from.
//   node scripts/build/chartPageBuild.js
const { existsSync, readFileSync, writeFileSync } = require('node:fs');
const path = require('node:path');
const { scriptBundle } = require('./scriptBundle');

const ROOT = path.join(__dirname, '../..');
const SOURCE = path.join(ROOT, 'src/chartPage');
const TARGET = path.join(ROOT, 'public');

function bundle(entry) {
  return scriptBundle(path.join(SOURCE, entry), {
    define: { 'process.env.NODE_ENV': '"production"' },
    loader: { '.woff2': 'dataurl' },
  });
}

function fileWrite(name, text) {
  const file = path.join(TARGET, name);
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}

function chartPageBuild() {
  const page = readFileSync(path.join(SOURCE, 'page.html'), 'utf8');
  fileWrite('chart.js', bundle('main.ts'));
  fileWrite(
    'chart.html',
    page.replace('<!-- style -->', () => `<style>${bundle('page.css')}</style>`),
  );
}

module.exports = { chartPageBuild };

if (require.main === module) {
  chartPageBuild();
}
