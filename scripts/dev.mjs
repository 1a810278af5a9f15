// The development server: `npm run dev`. Bundles the app anew for each load of its page, from
// files that are compiled as a release compiles them. A file that is broken, or imports one that is
// missing, fails only the screens that need it, so that several people can share one server.
import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import path from 'node:path';
import {
  exchangeRun,
  optionsRead,
  packagesInstall,
  portChoose,
  progressShow,
  ROOT,
  settingsCheck,
} from './lib.mjs';

const { values: options } = optionsRead({
  port: { type: 'string', hint: '8081' },
  // React without its checks and warnings: several times faster.
  quick: { type: 'boolean', default: false },
  // Only the app, for those who start exchanges of their own in front of it.
  alone: { type: 'boolean', default: false },
});
// Refused at once, chosen in the end: by then another command may have taken it.
if (options.port !== undefined) await portChoose(options.port, 8081);

await packagesInstall();
await settingsCheck();
const babel = await import('@babel/core');
const esbuild = await import('esbuild');
const { default: chart } = await import('./build/chartPageBuild.js');
const { BROWSERS } = (await import('./build/scriptBundle.js')).default;

const CACHE = path.join(ROOT, '.cache/dev');
const PUBLIC = path.join(ROOT, 'public');
/** Packages that ship what only Babel understands. */
const RAW_PACKAGE = /node_modules\/(react-native-(?!web)|@react-native\/)/;
const TYPES = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.svg': 'image/svg+xml',
  '.webmanifest': 'application/manifest+json',
};

const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
/** What a compiled file depends on besides its source: Babel writes the settings into it. */
const recipe = createHash('sha1').update(JSON.stringify([options.quick, settings]));
for (const file of ['babel.config.js', 'scripts/build/directImports.js', 'package-lock.json']) {
  recipe.update(readFileSync(path.join(ROOT, file)));
}

/** When each file that the last bundle looked for was changed; without a time it wasn't there. */
const seen = new Map();
const changedAt = (file) => {
  const stats = statSync(file, { throwIfNoEntry: false });
  return stats?.isFile() ? stats.mtimeMs : undefined;
};
const isFile = (file) => {
  seen.set(file, changedAt(file));
  return seen.get(file) !== undefined;
};
const thrower = (message) => `throw new Error(${JSON.stringify(message)});`;

function compile(file) {
  const source = readFileSync(file, 'utf8');
  const hash = recipe.copy().update(file).update(source).digest('hex');
  const kept = path.join(CACHE, hash);
  if (existsSync(kept)) return readFileSync(kept, 'utf8');
  const isNodeModule = file.includes('node_modules');
  const { code } = babel.transformSync(source, {
    filename: file,
    cwd: ROOT,
    comments: false,
    caller: {
      name: 'metro',
      bundler: 'metro',
      platform: 'web',
      isDev: !options.quick,
      isNodeModule,
      projectRoot: ROOT,
      supportsReactCompiler: !isNodeModule,
      supportsDynamicImport: true,
    },
  });
  // Another development server may read it at this moment.
  writeFileSync(`${kept}-${process.pid}`, code);
  renameSync(`${kept}-${process.pid}`, kept);
  return code;
}

const compiled = new Map();

function load({ path: file }) {
  if (file.includes('node_modules') && !RAW_PACKAGE.test(file)) return undefined;
  const { mtimeMs } = statSync(file);
  if (compiled.get(file)?.mtimeMs !== mtimeMs) {
    try {
      compiled.set(file, { mtimeMs, contents: compile(file) });
    } catch (error) {
      return { contents: thrower(error.message) };
    }
  }
  return { contents: compiled.get(file).contents, loader: 'js' };
}

/** The app's own imports. The bundler would take `Button.tsx` for `button.ts`, and stop at a gap. */
function resolve({ path: name, resolveDir }) {
  if (resolveDir.includes('node_modules')) return undefined;
  const stem = name.startsWith('#/')
    ? path.join(ROOT, 'src', name.slice(2))
    : path.join(resolveDir, name);
  const file = ['', '.ts', '.tsx', '/index.ts'].map((end) => stem + end).find(isFile);
  return file ? { path: file } : { path: path.relative(ROOT, stem), namespace: 'missing' };
}

/**
 * In the browser's console, `__navigate(name, params)` opens any screen, and `__link(link)` what the
 * system would open for a link of the app.
 */
const ENTRY = `
  require('./index');
  const { eventBusEmit } = require('#/shared/eventbus/eventBus');
  globalThis.__navigate = (name, params) => eventBusEmit('navigate', { name, params });
  globalThis.__link = (link) => eventBusEmit('deeplink', [link]);`;

const context = await esbuild.context({
  absWorkingDir: ROOT,
  stdin: { contents: ENTRY, resolveDir: ROOT },
  bundle: true,
  write: false,
  target: BROWSERS,
  logLevel: 'silent',
  alias: {
    'react-native': 'react-native-web',
    'react-native-svg': path.join(ROOT, 'src/platform/svg.ts'),
  },
  resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.mjs', '.json'],
  loader: { '.js': 'jsx', '.png': 'dataurl' },
  define: {
    __DEV__: 'true',
    global: 'globalThis',
    'process.env.NODE_ENV': options.quick ? '"production"' : '"development"',
  },
  banner: { js: `var process = { env: ${JSON.stringify(Object.fromEntries(settings))} };` },
  plugins: [
    {
      name: 'babel',
      setup(build) {
        build.onResolve({ filter: /^(#\/|\.)/ }, resolve);
        build.onLoad({ filter: /./, namespace: 'missing' }, ({ path: file }) => ({
          contents: thrower(`${file} doesn't exist`),
        }));
        // Its loader of lazy files has nothing to do where the app is one file.
        build.onLoad({ filter: /node_modules\/expo\/src\/Expo\.ts$/ }, () => ({ contents: '' }));
        build.onLoad({ filter: /\.[jt]sx?$/ }, load);
      },
    },
  ],
});

let running = Promise.resolve();
let next = null;

/** Those who ask while a bundle is being made share the one after it, made only after a change. */
function bundle() {
  next ??= running.then((last) => {
    next = null;
    if (last && [...seen].every(([file, time]) => changedAt(file) === time)) return last;
    seen.clear();
    return context.rebuild().then(
      ({ outputFiles }) => outputFiles[0].contents,
      (error) => thrower(error.message),
    );
  });
  running = next;
  return next;
}

async function answer(url) {
  const { pathname } = new URL(url, 'http://app');
  if (pathname === '/app.js') return [TYPES['.js'], await bundle()];
  if (pathname === '/chart.html') chart.chartPageBuild();
  const file = path.join(PUBLIC, pathname);
  if (file.startsWith(PUBLIC) && changedAt(file)) {
    return [TYPES[path.extname(file)] ?? 'application/octet-stream', readFileSync(file)];
  }
  const page = readFileSync(path.join(PUBLIC, 'index.html'), 'utf8')
    .replace('%WEB_TITLE%', 'Korvex')
    .replace('</body>', '<script src="/app.js" defer></script></body>');
  return [TYPES['.html'], page];
}

mkdirSync(CACHE, { recursive: true });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));
const texts = spawn(process.execPath, ['--import', 'tsx', 'scripts/texts.ts', '--watch'], {
  cwd: ROOT,
  stdio: 'inherit',
});
process.on('exit', () => texts.kill());
const done = progressShow('Compiling the app');
await bundle();
done();
const port = await portChoose(options.port, 8081);
createServer((request, response) => {
  answer(request.url).then(
    ([type, content]) => response.writeHead(200, { 'content-type': type }).end(content),
    (error) => response.writeHead(500).end(error.message),
  );
}).listen(port, '127.0.0.1');
const address = `http://127.0.0.1:${port}`;
console.log(`The development server: ${address}`);
if (!options.alone) await exchangeRun(['--app', address, '--sign-in', '--test']);
