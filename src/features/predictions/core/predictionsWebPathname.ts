import { linkingPathIsIn } from '#/shared/navigation/links/linkingPath';

const BASE = '/forecasts';
const BASE_FORMER = '/predictions';

/** The path of a page of the predictions site, under its present name; nothing for other paths. */
export function predictionsWebPathname(path: string): string | undefined {
  if (linkingPathIsIn(path, BASE)) return path;
  return linkingPathIsIn(path, BASE_FORMER) ? BASE + path.slice(BASE_FORMER.length) : undefined;
}
