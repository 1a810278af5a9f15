// The bundler puts every module that two lazily loaded screens share into one file and loads that
// file at the start. This step deals the modules out again: the start gets what it needs, and each
// lazily loaded module comes with the files that hold all it needs, its texts among them.
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import vm from 'node:vm';
import { textsAttach, textsWrite } from './chunkTexts.mjs';
import { startReadBuild } from './startReadBuild.mjs';
import { compressedSize, largestFind } from './weights.mjs';

const FOLDER = '_expo/static/js/web';
/** Loaded lazily, so that the start needn't wait for it, but always. */
const NEXT = 'src/app/router/NavigationRouter.tsx';
/** Runs right after the first frame, so it comes with the same files. */
const REST = 'src/app/router/routerRest.tsx';
/** What the start of either presentation asks for afterwards. The browser fetches it in the meantime. */
const AFTERWARDS = 'src/features/home/screens/HomeScreen.tsx';
const AFTERWARDS_LITE = 'src/app/tabs/LiteTabs.tsx';
/** Whether the page shows the lite presentation, as far as the phone's storage tells. */
const LITE_STORE = 'storage/mmkv.default/liteStore';
/** Browsers read several files at once, so what every start loads comes in pieces of about this size. */
const PIECE = 350_000;
/** Shared code below this size isn't worth a request of its own. */
const SMALLEST = 6_000;

/** The tabs are opened far more often than other screens. */
const TABS = [
  'src/features/balance/screens/BalanceScreen.tsx',
  'src/features/convert/screens/ConvertScreen.tsx',
  'src/features/markets/screens/MarketsScreen.tsx',
  'src/features/trade/screens/TradeScreen.tsx',
];
/** A needless byte of theirs costs as much as this many of another screen. */
const TAB_WEIGHT = 30;

/** The modules that a bundle file defines, and the ids that it runs. */
function bundleRead(text, names) {
  const modules = [];
  const runs = [];
  const define = (factory, id, map = []) => {
    const { paths: _, ...entries } = map;
    const source = String(factory);
    const lazy = new Set();
    for (const [, index] of source.matchAll(/\(\w+\[(\d+)\],\w+\.paths/g)) {
      lazy.add(entries[index]);
    }
    const all = Object.values(entries);
    const needs = all.filter((need) => need !== null && !lazy.has(need));
    const text = `__d(${source},${id},${JSON.stringify(all)});`;
    modules.push({ id, name: names[id], source, text, lazy, needs });
  };
  vm.runInNewContext(text, { __d: define, __r: (id) => runs.push(id) });
  return { modules, runs };
}

function reach(modules, starts) {
  const seen = new Set();
  const waiting = [...starts];
  while (waiting.length > 0) {
    const id = waiting.pop();
    if (!seen.has(id) && modules.has(id)) {
      seen.add(id);
      waiting.push(...modules.get(id).needs);
    }
  }
  return seen;
}

/** What it costs to make two groups one: the bytes that screens then load without need. */
function joinCost(a, b, weightOf) {
  if (a.users.size > b.users.size) return joinCost(b, a, weightOf);
  let common = 0;
  for (const user of a.users) if (b.users.has(user)) common += weightOf(user);
  return (b.weight - common) * a.size + (a.weight - common) * b.size;
}

const weightSum = (users, weightOf) => [...users].reduce((sum, user) => sum + weightOf(user), 0);

function groupAdd(group, { modules, size, users }) {
  for (const user of users) group.users.add(user);
  group.modules.push(...modules);
  group.size += size;
}

/**
 * A small shared group joins another, or each of its users gets a copy: whichever makes fewer needless
 * bytes. A module that comes twice is defined once.
 */
function groupsJoin(groups, weightOf) {
  for (const group of groups) group.weight = weightSum(group.users, weightOf);
  const shared = groups.filter(({ users }) => users.size > 1);
  const own = new Map(
    groups.filter(({ users }) => users.size === 1).map((group) => [[...group.users][0], group]),
  );
  for (;;) {
    shared.sort((a, b) => a.size - b.size);
    if (shared.length < 2 || shared[0].size >= SMALLEST) return [...shared, ...own.values()];
    const smallest = shared.shift();
    const costs = shared.map((group) => joinCost(smallest, group, weightOf));
    const least = Math.min(...costs);
    if (least <= smallest.size * (smallest.users.size - 1)) {
      const group = shared[costs.indexOf(least)];
      groupAdd(group, smallest);
      group.weight = weightSum(group.users, weightOf);
      continue;
    }
    for (const user of smallest.users) {
      if (!own.has(user)) own.set(user, { users: new Set(), modules: [], size: 0 });
      groupAdd(own.get(user), { ...smallest, users: [user] });
    }
  }
}

/** The modules that `roots` need beyond the first screen's, in groups by who needs them. */
function groupsMake(modules, roots, first) {
  const usersOf = new Map();
  for (const root of roots) {
    for (const id of reach(modules, [root])) {
      if (!usersOf.has(id)) usersOf.set(id, []);
      usersOf.get(id).push(root);
    }
  }
  const groups = new Map();
  for (const [id, users] of usersOf) {
    if (first.has(id)) continue;
    const group = groups.get(users.join()) ?? { users: new Set(users), modules: [], size: 0 };
    group.modules.push(modules.get(id));
    group.size += modules.get(id).text.length;
    groups.set(users.join(), group);
  }
  const tabs = new Set(roots.filter((root) => TABS.includes(modules.get(root).name)));
  if (tabs.size < TABS.length) throw new Error('A tab is not loaded lazily any more');
  return groupsJoin([...groups.values()], (root) => (tabs.has(root) ? TAB_WEIGHT : 1));
}

function piecesCut(modules) {
  const total = modules.reduce((sum, { text }) => sum + text.length, 0);
  const share = total / Math.max(1, Math.round(total / PIECE));
  const pieces = [[]];
  let size = 0;
  for (const module of modules) {
    if (size >= share * pieces.length) pieces.push([]);
    pieces.at(-1).push(module);
    size += module.text.length;
  }
  return pieces;
}

function scriptOf(modules) {
  const texts = modules.filter(({ key }) => key);
  const code = modules.filter(({ key }) => !key).map(({ text }) => text);
  return [...code, ...(texts.length > 0 ? [textsWrite(texts)] : [])].join('\n');
}

const largestOf = (modules, count) =>
  largestFind(
    modules.map(({ name, key = '', text }) => [name, key + text]),
    count,
  );

/**
 * Has the browser fetch what the start will ask for, behind the start's own files: these run while the
 * others are still coming. The table is of use only once there is a screen to leave.
 */
const preloadsWrite = ({ next, lite, pro, table }) => `
{
  const preload = (href, as = 'script') => {
    const link = { rel: 'preload', as, href, crossOrigin: as === 'font' ? 'anonymous' : null };
    document.head.append(Object.assign(document.createElement('link'), link));
  };
  let home = '${pro.src}';
  try {
    if (/"appMode":"lite"/.test(localStorage.getItem('${LITE_STORE}'))) home = '${lite.src}';
  } catch {}
  for (const file of [...${JSON.stringify(next.map(({ src }) => src))}, home]) preload(file);
  preload('/fonts/inter-latin.woff2', 'font');
  addEventListener('DOMContentLoaded', () => preload('${table.src}'));
}
`;

/**
 * Rewrites the exported app's scripts, and gives what the first screen and each lazily loaded module
 * weigh. `names` are the modules' files by id, `build` is what the running app can tell about itself.
 */
export function chunksSplit(dist, names, build) {
  const folder = path.join(dist, FOLDER);
  const exported = readdirSync(folder).filter((name) => name.endsWith('.js'));
  const runtime = exported.find((name) => name.startsWith('__expo-metro-runtime'));
  if (!runtime) {
    throw new Error('The app has no lazily loaded part: nothing to split');
  }
  const modules = new Map();
  const runs = [];
  for (const name of exported.filter((each) => each !== runtime)) {
    const bundle = bundleRead(readFileSync(path.join(folder, name), 'utf8'), names);
    for (const module of bundle.modules) modules.set(module.id, module);
    runs.push(...bundle.runs);
    rmSync(path.join(folder, name));
  }

  const roots = [...new Set([...modules.values()].flatMap(({ lazy }) => [...lazy]))];
  const [nextRoot, restRoot, afterwardsRoot, liteRoot] = [
    NEXT,
    REST,
    AFTERWARDS,
    AFTERWARDS_LITE,
  ].map((name) => {
    const root = roots.find((id) => names[id] === name);
    if (root === undefined) throw new Error(`${name} is not loaded lazily any more`);
    return root;
  });
  const firstReach = () => reach(modules, [...runs, nextRoot, restRoot, afterwardsRoot]);
  const firstCode = firstReach();
  textsAttach(modules, { root: nextRoot, isFirst: (id) => firstCode.has(id) });
  const start = reach(modules, runs);
  const inPage = reach(modules, [...runs, nextRoot, restRoot]);
  const first = firstReach();
  const modulesOf = (ids, without) =>
    [...modules.values()].filter(({ id }) => ids.has(id) && !without?.has(id));

  const fileWrite = (label, text) => {
    const name = `${label}-${createHash('md5').update(text).digest('hex')}.js`;
    writeFileSync(path.join(folder, name), text);
    return { src: `/${FOLDER}/${name}`, text, bytes: compressedSize(text) };
  };
  // Browsers run neither half a file nor a page that came in its place, and `page.js` hears of it.
  const tagOf = ({ src, text }) => {
    const hash = createHash('sha256').update(text).digest('base64');
    return `<script src="${src}" integrity="sha256-${hash}" defer></script>`;
  };
  const next = piecesCut(modulesOf(inPage, start)).map((piece) =>
    fileWrite('next', scriptOf(piece)),
  );
  // One file for what a start asks for: each file of its own would cost it a request. The lite one's
  // holds copies of what other screens share.
  const homeWrite = (ids) => fileWrite('home', scriptOf(modulesOf(ids, inPage)));
  const afterwards = homeWrite(first);
  const lite = homeWrite(reach(modules, [liteRoot]));
  const others = roots.filter((root) => root !== liteRoot);
  const parts = groupsMake(modules, others, first).map((group) => ({
    ...group,
    ...fileWrite('part', scriptOf(group.modules)),
  }));
  const partsOf = (root) => parts.filter(({ users }) => users.has(root));

  // Grows with every screen, so it is a file that the first screen doesn't wait for.
  const table = {
    files: [afterwards, ...parts].map(({ src }) => src),
    filesOf: Object.fromEntries(
      others.map((root) => {
        const isAfterwards = [...reach(modules, [root])].some(
          (id) => first.has(id) && !inPage.has(id),
        );
        const numbers = partsOf(root).map((part) => parts.indexOf(part) + 1);
        return [root, isAfterwards ? [0, ...numbers] : numbers];
      }),
    ),
  };
  const tableFile = fileWrite('table', `globalThis.__chunks.table=${JSON.stringify(table)};`);
  const chunks = {
    next: next.map(({ src }) => src),
    first: {
      ...Object.fromEntries(
        others
          .filter((id) => first.has(id))
          .map((id) => [id, inPage.has(id) ? [] : [afterwards.src]]),
      ),
      [liteRoot]: [lite.src],
    },
    tableFile: tableFile.src,
  };
  const runtimeText = readFileSync(path.join(folder, runtime), 'utf8');
  rmSync(path.join(folder, runtime));
  const run = [
    `globalThis.__build=${JSON.stringify(build)};`,
    `globalThis.__chunks=${JSON.stringify(chunks)};`,
    ...runs.map((id) => `__r(${id});`),
  ];
  // What defines and runs modules needs no files of its own, which the start would wait for.
  const startFiles = piecesCut(modulesOf(start)).map((piece, place, { length }) =>
    fileWrite(
      'start',
      [
        ...(place === 0 ? [runtimeText] : []),
        scriptOf(piece),
        ...(place === length - 1 ? run : []),
      ].join('\n'),
    ),
  );
  const ownScript = path.join(dist, 'page.js');
  const preloads = preloadsWrite({ next, lite, pro: afterwards, table: tableFile });
  const own = fileWrite('page', `${readFileSync(ownScript, 'utf8')}${preloads}${startReadBuild()}`);
  rmSync(ownScript);
  const page = path.join(dist, 'index.html');
  const html = readFileSync(page, 'utf8')
    .replace(/<script src="\/_expo.*<\/script>/, () => startFiles.map(tagOf).join(''))
    .replace('<script src="/page.js" defer></script>', tagOf(own));
  writeFileSync(page, html);

  const bytesOf = (files) => files.reduce((sum, { bytes }) => sum + bytes, 0);
  const later = roots
    .map((root) => ({
      root,
      name: names[root],
      bytes: root === liteRoot ? lite.bytes : bytesOf(partsOf(root)),
    }))
    .sort((a, b) => b.bytes - a.bytes);
  return {
    first: {
      bytes: bytesOf([...startFiles, ...next, afterwards]),
      largest: largestOf(modulesOf(first), 40),
    },
    later: later.map(({ root, ...weight }, place) => ({
      ...weight,
      largest: place < 30 ? largestOf(modulesOf(reach(modules, [root]), first), 4) : [],
    })),
  };
}
