import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import type { Skip, Stop } from './Stop';

const FEATURES = join(__dirname, '../../src/features');

/** A stop together with its screen: "Chart", or "Tabs/Trade" for a tab. */
export type PlannedStop = Stop & { route: string };

export type Plan = {
  stops: PlannedStop[];
  declared: ReadonlySet<string>;
  faults: string[];
};

type Declared = { feature: string; params: string };

/**
 * Every route's feature, and the type of its parameters. Types are gone at run time, so the groups are
 * read as text.
 */
function routesDeclared(): Map<string, Declared> {
  const routes = new Map<string, Declared>();
  for (const file of readdirSync(FEATURES, { recursive: true, encoding: 'utf8' })) {
    if (!/Group\.tsx?$/.test(file)) continue;
    const source = readFileSync(join(FEATURES, file), 'utf8');
    for (const [, tab, body] of source.matchAll(/^ {2}interface (Tab)?Routes \{$(.*?)^ {2}\}/gms)) {
      // A type of several lines ends where the next line is no part of it.
      for (const [, name, type] of body!.matchAll(
        /^ {4}(\w+):\s+(.*?);[^;\n]*$(?!\n {5}|\n {4}\})/gms,
      )) {
        const params = type!.replace(/\s+/g, ' ');
        routes.set(tab ? `Tabs/${name}` : name!, { feature: file.split(sep)[0]!, params });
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
  const stops = routes.flatMap(([route, { feature, params }]): PlannedStop[] => {
    const at = given[route] ?? {};
    if ('skip' in at) return [];
    if (!given[route] && !/\bundefined$/.test(params)) {
      faults.push(
        `${route}: needs ${params}, of which tests/tour/features/${feature}.ts has no sample`,
      );
    }
    return [at].flat().map((stop) => ({ ...stop, route }));
  });
  return { stops, declared: new Set(['Tabs', ...declared.keys()]), faults };
}
