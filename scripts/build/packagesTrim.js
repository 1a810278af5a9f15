// The bundler takes a package whole, however little of it is used. For a release these are first cut
// down to the names that the app imports from them.
const { readdirSync, readFileSync, rmSync } = require('node:fs');
const path = require('node:path');
const { build } = require('esbuild');

const ROOT = path.join(__dirname, '../..');
/** The name keeps the React Compiler off them: they change in place what it would take as fixed. */
const FOLDER = path.join(ROOT, '.cache/trimmed/node_modules');

/** No package outside this list may import one of them: it would get a second copy. */
const PACKAGES = [
  '@bufbuild/protobuf',
  '@bufbuild/protobuf/codegenv2',
  '@bufbuild/protobuf/wkt',
  '@hookform/resolvers/standard-schema',
  '@shopify/flash-list',
  '@tanstack/react-form',
  '@tanstack/react-query',
  'decimal.js',
  'react-hook-form',
  'react-native-safe-area-context',
  'zod',
  'zustand/middleware',
];

/** The list library is published in a form that can't be cut, and with its sources. */
const LIST = '@shopify/flash-list/src/index.ts';
const LIST_NATIVE = path.join(__dirname, 'flashListNative.js');

const fileOf = (name) => path.join(FOLDER, `${name.replace('@', '').replace(/\W/g, '-')}.js`);

/** What `sources` take from a package. Of Zod they take `z`, so there it is what they take of that. */
function namesUsed(sources, name) {
  const imports = new RegExp(`^(?:im|ex)port ([^;]*) from '${name}';`, 'gm');
  const names = sources.flatMap((source) =>
    [...source.matchAll(imports)].flatMap(([line, what]) => {
      if (what.startsWith('type ')) return [];
      if (!/^\{[^}]*\}$/.test(what)) throw new Error(`Only names can be imported here: ${line}`);
      return name === 'zod'
        ? [...source.matchAll(/\bz\s*\.(\w+)/g)].map(([, member]) => member)
        : [...what.matchAll(/[{,]\s*(?!type )(\w+)/g)].map(([, imported]) => imported);
    }),
  );
  return [...new Set(names)].sort();
}

function entryOf(name, names) {
  const from = name === '@shopify/flash-list' ? LIST : name;
  if (name !== 'zod') return `export { ${names.join(', ')} } from '${from}';`;
  // Those of them that are types come out as `undefined`.
  const members = names.map((member) => `${member}: all.${member}`);
  return `import * as all from 'zod'; export const z = { ${members.join(', ')} };`;
}

const entries = (sources) => ({
  name: 'entries',
  setup({ onLoad, onResolve }) {
    onResolve({ filter: /^entry:/ }, (entry) => ({
      path: entry.path.replace('entry:', ''),
      namespace: 'entry',
    }));
    onLoad({ filter: /./, namespace: 'entry' }, ({ path: name }) => ({
      contents: entryOf(name, namesUsed(sources, name)),
      resolveDir: ROOT,
    }));
  },
});

const isOfList = (file) => /[\\/]flash-list[\\/]/.test(file);

const list = {
  name: 'list',
  setup({ onResolve, resolve }) {
    onResolve({ filter: /^react-native$/ }, ({ importer }) =>
      isOfList(importer) ? { path: LIST_NATIVE } : { external: true },
    );
    // Its files do nothing by being loaded, but it doesn't say so.
    onResolve({ filter: /^\./ }, async ({ importer, kind, path: name, pluginData, resolveDir }) => {
      if (pluginData || !isOfList(importer)) return undefined;
      const found = await resolve(name, { kind, pluginData: true, resolveDir });
      return { path: found.path, sideEffects: false };
    });
  },
};

/** Every schema can describe itself as a JSON Schema, and the app never asks one to. */
const noJsonSchema = {
  name: 'no-json-schema',
  setup({ onLoad }) {
    onLoad({ filter: /zod.v4.classic.schemas\.js$/ }, ({ path: file }) => ({
      contents: readFileSync(file, 'utf8')
        .replace(/^ *inst\._zod\.processJSONSchema = .*\);$/gm, '')
        .replace(/create(Standard|To)JSONSchemaMethod\(this, [^)]*\)/g, 'undefined'),
    }));
  },
};

/** What amounts of money have no use for. */
const NOT_MONEY =
  'a?(?:cos|sin|tan)h?|atan2|cbrt|cosine|cubeRoot|hypot|hyperbolic\\w+|inverse\\w+|log2|log10|sine|tangent|toBinary|toFraction|toHexadecimal|toOctal';

/** A quarter of the library of decimals. */
const decimalsOnly = (sources) => ({
  name: 'decimals-only',
  setup({ onLoad }) {
    onLoad({ filter: /decimal\.mjs$/ }, ({ path: file }) => {
      const asked = new RegExp(`(?<!Math)\\.(?:${NOT_MONEY})\\(`);
      const [call] = sources.flatMap((source) => asked.exec(source) ?? []);
      if (call) throw new Error(`A release's decimals know no "${call}": see NOT_MONEY`);
      const methods = new RegExp(`^P\\.(?:${NOT_MONEY}) = [^]*?^};$`, 'gm');
      const functions = new RegExp(`^ +Decimal\\.(?:${NOT_MONEY}) = .*;.*$`, 'gm');
      const whole = readFileSync(file, 'utf8').replaceAll('\r', '');
      return { contents: whole.replace(methods, '').replace(functions, '') };
    });
  },
});

async function packagesTrim() {
  const sources = readdirSync(path.join(ROOT, 'src'), { recursive: true })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .map((file) => readFileSync(path.join(ROOT, 'src', file), 'utf8'));
  rmSync(FOLDER, { recursive: true, force: true });
  await build({
    absWorkingDir: ROOT,
    entryPoints: PACKAGES.map((name) => ({
      in: `entry:${name}`,
      out: path.basename(fileOf(name), '.js'),
    })),
    outdir: FOLDER,
    plugins: [entries(sources), list, noJsonSchema, decimalsOnly(sources)],
    // The last one asks for React with `require`, which only the bundler can answer.
    external: ['react', 'react-dom', 'use-sync-external-store'],
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js'],
    define: { 'process.env.NODE_ENV': '"production"', __DEV__: 'false' },
    // As the list library is compiled by its makers.
    tsconfigRaw: { compilerOptions: { useDefineForClassFields: false } },
    bundle: true,
    splitting: true,
    format: 'esm',
    minifySyntax: true,
    target: 'es2022',
    legalComments: 'none',
    logLevel: 'error',
  });
  for (const file of readdirSync(FOLDER)) {
    const [, name] =
      /__require\("(.*?)"\)/.exec(readFileSync(path.join(FOLDER, file), 'utf8')) ?? [];
    if (name)
      throw new Error(`${file} would fail to require "${name}": leave out what asks for it`);
  }
}

/** The file that stands for a package in a release, if it is one of these. */
function packageTrimmed(name) {
  return PACKAGES.includes(name) ? fileOf(name) : undefined;
}

module.exports = { packagesTrim, packageTrimmed };
