/*
 * Reads the sources as text and checks that what features export for the app is named where the
 * app lists it, and that each declared route has a screen. It goes by patterns, so the spelling
 * and indentation of the declarations matter.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** What features hand to the app by name, and the file or folder of `src/app` that lists it. */
const LISTS: [list: string, handed: RegExp][] = [
  ['navigation/navigationGroups.ts', /^export const (\w+): NavigationGroup\b/gm],
  ['links/linkPaths.ts', /^export const (\w+Links)\b/gm],
  ['links/linkHandlers.ts', /^export (?:const|function) (\w*[lL]inking\w*Handler)\b/gm],
  ['global', /^export (?:async )?(?:const|function) (use\w+GlobalHook|\w+NotifySessionEnd)\b/gm],
];

/** The sources of a file, or of all files in a folder. */
function sourcesOf(place: string): string[] {
  const whole = path.join(__dirname, place);
  if (/\.tsx?$/.test(place)) return [readFileSync(whole, 'utf8')];
  return readdirSync(whole, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
    .map((file) => readFileSync(path.join(whole, file), 'utf8'));
}

/**
 * `matchAll` works on a copy of the pattern, so a global one can be used again without its
 * position carrying over.
 */
const found = (sources: string[], name: RegExp) =>
  sources.flatMap((source) => [...source.matchAll(name)].map(([, first = '']) => first));

const features = sourcesOf('../features');

test.each(LISTS)('%s lists what features hand over', (list, handed) => {
  // Every word of the listing sources counts as listed, an import or a comment included.
  const listed = new Set(found(sourcesOf(list), /\b(\w+)\b/g));
  expect(found(features, handed).filter((name) => !listed.has(name))).toEqual([]);
});

test('every declared route has a screen', () => {
  // Takes the body up to the first brace indented by two spaces, then the names indented by four;
  // deeper fields are passed over.
  const routes = found(features, /^ {2}interface Routes \{\n(.*?)^ {2}\}/gms).flatMap((body) =>
    found([body], /^ {4}(\w+)\??:/gm),
  );
  const screens = new Set(found(features, /(?:\bname[:=] ?|\brouteScreen\(\s*)['"](\w+)['"]/g));
  expect(routes.filter((route) => !screens.has(route))).toEqual([]);
});
