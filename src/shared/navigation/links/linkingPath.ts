import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';

// What link handlers read and write paths with.

/** The path is `base` itself or lies below it. */
export function linkingPathIsIn(pathname: string, base: string): boolean {
  return pathname === base || pathname.startsWith(`${base}/`);
}

/** A name in the path as it is written there: the first name is number 1. */
export function linkingSegment(pathname: string, index: number): string | undefined {
  return pathname.split('/')[index];
}

/** A name in the path as a value for a query; nothing when it is empty. */
export function linkingSegmentValue(pathname: string, index: number): string | undefined {
  return linkingDecode(linkingSegment(pathname, index) ?? '') || undefined;
}

/** Links come from anywhere: what can't be decoded stays as it is. */
export function linkingDecode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** A route path with its query; the "?" is there even when no value is. */
export function linkingRoute(path: string, params: HttpSearchParams): string {
  return `${path}?${httpSearchParamsIntoString(params)}`;
}

/** `path`, "?" and the query, or the path alone. */
export function linkingRouteCompact(path: string, query: string): string {
  return query ? `${path}?${query}` : path;
}

/** Market names and bot types are written with a hyphen on the web. */
export function linkingUnderscore(text: string | undefined): string | undefined {
  return text?.replace('-', '_');
}

/** Moves a value, unless it is empty, to another parameter. */
export function linkingParamRename({ searchParams }: URL, from: string, to: string): void {
  const value = searchParams.get(from);
  if (!value) return;
  searchParams.delete(from);
  searchParams.set(to, value);
}

/** "deposit" or "deposit/BTC?network=…": the ticker moves from the query into the path. */
export function linkingTickerIntoPath(route: string, { searchParams }: URL): string {
  const ticker = searchParams.get('ticker');
  if (!ticker) return route;
  searchParams.delete('ticker');
  const path = `${route}/${encodeURIComponent(ticker.toUpperCase())}`;
  return linkingRouteCompact(path, searchParams.toString());
}
