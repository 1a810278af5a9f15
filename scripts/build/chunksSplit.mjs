// The bundler puts every module that two lazily loaded screens share into one file and loads that
// file at the start. This step deals the modules out again: the start gets what it needs, and each
// lazily loaded module comes with the files that hold all it needs.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import vm from 'node:vm';

const FOLDER = '_expo/static/js/web';
/** Loaded lazily, so that the start needn't wait for it, but always: the page asks for it at once. */
const NEXT = 'NavigationRouter';
/** What most starts ask for afterwards. The browser fetches it in the meantime. */
const AFTERWARDS = ['HomeScreen', 'en'];
/** Browsers read several files at once, so what the page always loads comes in pieces of this size. */
const PIECE = 240_000;
/** Files below this size are joined with the one that costs the fewest needless bytes. */
const SMALLEST = 24_000;

/** The modules that a bundle file defines, and the ids that it runs. */
function bundleRead(text) {
  const modules = [];
  const runs = [];
  const define = (factory, id, map = []) => {
    const { paths: _, ...entries } = Array.isArray(map) ? { ...map } : map;
    const source = String(factory);
    const lazy = new Set();
    for (const [, index] of source.matchAll(/\(\w+\[(\d+)\],\w+\.paths/g)) {
      lazy.add(entries[index]);
    }
    const needs = Object.values(entries).filter((need) => need !== null && !lazy.has(need));
    modules.push({ id, source, entries, lazy, needs });
  };
  vm.runInNewContext(text, { __d: define, __r: (id) => runs.push(id) });
  return { modules, runs };
}

function reach(modules, starts) {
  const seen = new Set();
  const waiting = [...starts];
  while (waiting.length > 0) {
    const id = waiting.pop();
    if (!seen.has(id)) {
      seen.add(id);
      waiting.push(...(modules.get(id)?.needs ?? []));
    }
  }
  return seen;
}

/** Joins small groups; what a join costs is the bytes that screens then load without need. */
function groupsJoin(groups) {
  const list = [...groups];
  const cost = (a, b) => {
    const all = new Set([...a.users, ...b.users]).size;
    return (all - a.users.size) * a.size + (all - b.users.size) * b.size;
  };
  for (;;) {
    list.sort((a, b) => a.size - b.size);
    const smallest = list[0];
    if (!smallest || smallest.size >= SMALLEST || list.length === 1) {
      return list;
    }
    const partner = list
      .slice(1)
      .reduce((best, group) => (cost(smallest, group) < cost(smallest, best) ? group : best));
    partner.users = new Set([...partner.users, ...smallest.users]);
    partner.texts.push(...smallest.texts);
    partner.size += smallest.size;
    list.shift();
  }
}

/**
 * Rewrites the exported app's scripts; gives the number of files and the bytes loaded at start.
 * `build` is what the running app can tell about itself.
 */
export function chunksSplit(dist, build) {
  const folder = path.join(dist, FOLDER);
  const page = path.join(dist, 'index.html');
  const names = readdirSync(folder).filter((name) => name.endsWith('.js'));
  const runtime = names.find((name) => name.startsWith('__expo-metro-runtime'));
  if (!runtime) {
    throw new Error('The app has no lazily loaded part: nothing to split');
  }
  const bundles = names
    .filter((name) => name !== runtime)
    .map((name) => ({ name, ...bundleRead(readFileSync(path.join(folder, name), 'utf8')) }));
  const modules = new Map(
    bundles.flatMap((bundle) => bundle.modules).map((module) => [module.id, module]),
  );
  const runs = bundles.flatMap((bundle) => bundle.runs);

  const start = reach(modules, runs);
  const lazyIds = new Set([...modules.values()].flatMap((module) => [...module.lazy]));
  // The bundler names a lazily loaded module's file after it.
  const rootOf = (label) => {
    const bundle = bundles.find(({ name }) => name.startsWith(`${label}-`));
    const root = bundle?.modules.find(({ id }) => lazyIds.has(id));
    if (!root) {
      throw new Error(`${label} is not loaded lazily any more`);
    }
    return root.id;
  };
  const next = new Set([...reach(modules, [rootOf(NEXT)])].filter((id) => !start.has(id)));
  const isInPage = (id) => start.has(id) || next.has(id);

  const roots = [...lazyIds].filter((id) => !isInPage(id));
  const usersOf = new Map();
  for (const root of roots) {
    for (const id of reach(modules, [root])) {
      if (!isInPage(id)) {
        usersOf.set(id, [...(usersOf.get(id) ?? []), root]);
      }
    }
  }

  const moduleWrite = ({ id, source, entries, lazy }) => {
    const paths = Object.fromEntries(
      [...lazy].filter((need) => !start.has(need)).map((need) => [need, `${need}`]),
    );
    const map = lazy.size > 0 ? { ...entries, paths } : Object.values(entries);
    return `__d(${source},${id},${JSON.stringify(map)});`;
  };
  const fileWrite = (label, text) => {
    const hash = createHash('md5').update(text).digest('hex');
    const name = `${label}-${hash}.js`;
    writeFileSync(path.join(folder, name), text);
    return `/${FOLDER}/${name}`;
  };

  // One file for what most starts ask for: each file of its own would cost them a request.
  const afterwards = reach(modules, AFTERWARDS.map(rootOf));
  const groups = new Map();
  for (const [id, users] of usersOf) {
    const key = afterwards.has(id) ? 'afterwards' : users.join();
    const group = groups.get(key) ?? { users: new Set(), texts: [], size: 0 };
    const text = moduleWrite(modules.get(id));
    for (const user of users) group.users.add(user);
    group.texts.push(text);
    group.size += text.length;
    groups.set(key, group);
  }
  for (const name of names.filter((each) => each !== runtime)) {
    rmSync(path.join(folder, name));
  }
  const files = [];
  const filesOf = {};
  for (const group of groupsJoin(groups.values())) {
    const index = files.push(fileWrite('part', group.texts.join('\n'))) - 1;
    for (const user of group.users) {
      filesOf[user] = [...(filesOf[user] ?? []), index];
    }
  }

  let pageBytes = 0;
  const piecesWrite = (label, ids, ending = '') => {
    const pieces = [''];
    for (const module of modules.values()) {
      if (ids.has(module.id)) {
        const text = `${moduleWrite(module)}\n`;
        if (pieces.at(-1) && pieces.at(-1).length + text.length > PIECE) pieces.push('');
        pieces[pieces.length - 1] += text;
      }
    }
    return pieces.map((text) => {
      pageBytes += text.length;
      return fileWrite(label, text + ending);
    });
  };
  const nextFiles = piecesWrite('next', next, 'globalThis.__chunks.nextCount+=1;');
  const startFiles = piecesWrite('start', start);
  const chunks = { next: nextFiles, nextCount: 0, files, filesOf };
  const startText = [
    `globalThis.__build=${JSON.stringify(build)};`,
    `globalThis.__chunks=${JSON.stringify(chunks)};`,
    ...runs.map((id) => `__r(${id});`),
  ].join('\n');

  const index = fileWrite('index', startText);
  const scripts = [`/${FOLDER}/${runtime}`, ...startFiles, index, ...nextFiles]
    .map((src) => `<script src="${src}" defer></script>`)
    .join('');
  const preloads = [...new Set(AFTERWARDS.flatMap((label) => filesOf[rootOf(label)] ?? []))]
    .map(
      (number) => `<link rel="preload" href="${files[number]}" as="script" fetchpriority="low" />`,
    )
    .join('');
  const html = readFileSync(page, 'utf8').replace(
    /<script src=.*<\/script>/,
    () => scripts + preloads,
  );
  writeFileSync(page, html);
  return { files: files.length, pageBytes };
}
