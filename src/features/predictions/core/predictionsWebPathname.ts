import { linkingPathIsIn } from '#/shared/navigation/links/linkingPath';

export const PREDICTIONS_PATH = '/forecasts';
const BASE_FORMER = '/predictions';

/** The path of a page of the predictions site, under its present name; nothing for other paths. */
export function predictionsWebPathname(path: string): string | undefined {
  if (linkingPathIsIn(path, PREDICTIONS_PATH)) return path;
  return linkingPathIsIn(path, BASE_FORMER)
    ? PREDICTIONS_PATH + path.slice(BASE_FORMER.length)
    : undefined;
}
