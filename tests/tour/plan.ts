import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import type { Skip, Stop } from './Stop';

const FEATURES = join(__dirname, '../../src/features');

/** A stop together with its screen: "Chart", or "Tabs/Trade" for a tab. */
export type PlannedStop = Stop & {
  route: string;
  /** What the screen can't do without, when the tour has no sample of it. */
  lacks?: string;
};

export type Plan = {
  stops: PlannedStop[];
  declared: ReadonlySet<string>;
  faults: string[];
};

type Declared = { feature: string; needed: string[] };

/**
 * Every route's feature, and the parameters that it requires. Types are gone at run time, so the
 * groups are read as text.
 */
function routesDeclared(): Map<string, Declared> {
  const routes = new Map<string, Declared>();
  for (const file of readdirSync(FEATURES, { recursive: true, encoding: 'utf8' })) {
    if (!/Group\.tsx?$/.test(file)) continue;
    const source = readFileSync(join(FEATURES, file), 'utf8');
    for (const [, tab, body] of source.matchAll(/^ {2}interface (Tab)?Routes \{$(.*?)^ {2}\}/gms)) {
      for (const [, name, params] of body!.matchAll(/^ {4}(\w+):(.*)/gm)) {
        const needed = [...params!.matchAll(/(\w+):/g)].map(([, each]) => each!);
        routes.set(tab ? `Tabs/${name}` : name!, { feature: file.split(sep)[0]!, needed });
      }
    }
  }
  return routes;
}

function stopsRead(faults: string[]): Record<string, Stop | Stop[] | Skip | undefined> {
  const folder = join(__dirname, 'features');
  const all = {};
  for (const file of readdirSync(folder)) {
    try {
      Object.assign(all, require(join(folder, file)).stops);
    } catch (error) {
      faults.push(`tests/tour/features/${file}: ${error}`);
    }
  }
  return all;
}

/** Where the tour goes: to the screens whose route or feature matches the pattern. */
export function planMake(pattern = /./): Plan {
  const faults: string[] = [];
  const declared = routesDeclared();
  const given = stopsRead(faults);
  const routes = [...declared].filter(
    ([route, { feature }]) => pattern.test(route) || pattern.test(feature),
  );
  const stops = routes.flatMap(([route, { feature, needed }]): PlannedStop[] => {
    const at = given[route] ?? {};
    if ('skip' in at) return [];
    const lacks = `${needed.join(', ')}, of which tests/tour/features/${feature}.ts has no sample`;
    return [at]
      .flat()
      .map((stop) => ({ ...stop, route, ...(!stop.params && needed.length > 0 && { lacks }) }));
  });
  return { stops, declared: new Set(['Tabs', ...declared.keys()]), faults };
}
