import type { RouteName, Routes, TabName, TabRoutes } from '../core/routes';

/**
 * The route paths that open a feature's screens, by the screens' names: `{ Earn: 'lending' }`. What
 * stands for a name after a colon becomes a parameter of the screen. Of a link's query the screen
 * gets what is named here and nothing else: anybody can write a link.
 */
export type LinkPaths = {
  readonly [Name in RouteName]?:
    | string
    | (LinkPath<Routes[Name]> & {
        /** The tabs that the screen holds. */
        screens?: { readonly [Tab in TabName]?: string | LinkPath<TabRoutes[Tab]> };
      });
};

type ParamName<Params> = Params extends object ? keyof Params & string : never;

export type LinkPath<Params> = {
  path?: string;
  /** Other paths of the same screen. */
  alias?: string[];
  /** What a link may choose: a currency, a market, a tab. `any` is for pages of the web site. */
  query?: readonly ParamName<Params>[] | 'any';
  /** What a link may write into the screen's form, which shows it with `LinkTextNotice`. */
  texts?: readonly ParamName<Params>[];
};
