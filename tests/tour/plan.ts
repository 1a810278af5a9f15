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

/** The feature of every route. Types are gone at run time, so the groups are read as text. */
function routesDeclared(): Map<string, string> {
  const features = new Map<string, string>();
  for (const file of readdirSync(FEATURES, { recursive: true, encoding: 'utf8' })) {
    if (!/Group\.tsx?$/.test(file)) continue;
    const source = readFileSync(join(FEATURES, file), 'utf8');
    for (const [, tab, body] of source.matchAll(/^ {2}interface (Tab)?Routes \{$(.*?)^ {2}\}/gms)) {
      for (const [, name] of body!.matchAll(/^ {4}(\w+):/gm)) {
        features.set(tab ? `Tabs/${name}` : name!, file.split(sep)[0]!);
      }
    }
  }
  return features;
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
  const routes = [...declared]
    .filter(([route, feature]) => pattern.test(route) || pattern.test(feature))
    .map(([route]) => route);
  const stops = routes.flatMap((route) => {
    const at = given[route] ?? {};
    return 'skip' in at ? [] : [at].flat().map((stop) => ({ ...stop, route }));
  });
  return { stops, declared: new Set(['Tabs', ...declared.keys()]), faults };
}
