import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { HttpSearchParams } from './httpRequest';

/** How a list value is written. */
export const HttpSearchParamsArrayMode = {
  /** The name once for each element: `a=1&a=2`. */
  MultipleValues: 'multipleValues',
} as const;
export type HttpSearchParamsArrayMode = EnumValue<typeof HttpSearchParamsArrayMode>;

/** The query string of the parameters, without the leading "?". Unset values are left out. */
export function httpSearchParamsIntoString(
  params: HttpSearchParams,
  _options: { arrayMode?: HttpSearchParamsArrayMode } = {},
): string {
  // Every list is written in the only mode there is.
  return Object.entries(params)
    .flatMap(([name, value]) => (Array.isArray(value) ? value : [value]).map((it) => [name, it]))
    .filter(([, value]) => value !== undefined && value !== null)
    .map((entry) => entry.map(encodeURIComponent).join('='))
    .join('&');
}
