import type { RouteName, TabName } from '../core/routes';

/**
 * The route paths that open a feature's screens, by the screens' names: `{ Earn: 'lending' }`. What
 * stands for a name after a colon, and the link's query, become the screen's parameters.
 */
export type LinkPaths = { readonly [Name in RouteName]?: string | LinkPath };

type LinkPath = {
  path?: string;
  /** Other paths of the same screen. */
  alias?: string[];
  /** The tabs that the screen holds. */
  screens?: { readonly [Name in TabName]?: string };
};
