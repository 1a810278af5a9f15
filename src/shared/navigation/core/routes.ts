/**
 * The screens of the root stack by name, each with its parameters: `undefined` for none, and
 * `| undefined` where they may be left out. A feature adds its own in the file of its group:
 *
 *     declare module '#/shared/navigation/core/routes' {
 *       interface Routes {
 *         Whitelist: undefined;
 *         Chart: { market: string };
 *       }
 *     }
 *
 * What a link carries arrives as text that nobody has checked.
 */
export interface Routes {
  Tabs: TabTarget | undefined;
}

/** The same for the tabs, which the stack reaches through "Tabs". */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it.
export interface TabRoutes {}

export type RouteName = keyof Routes;
export type TabName = keyof TabRoutes;

type BareName<List> = {
  [Name in keyof List]: undefined extends List[Name] ? Name : never;
}[keyof List];

/** The routes that can be opened without parameters. */
export type BareRouteName = BareName<Routes>;

export type WithParams<Params> = undefined extends Params
  ? { params?: Params }
  : { params: Params };

/** A route together with its parameters. */
export type RouteTarget = {
  [Name in RouteName]: { name: Name } & WithParams<Routes[Name]>;
}[RouteName];

type TabTarget = {
  [Name in TabName]: { screen: Name } & WithParams<TabRoutes[Name]>;
}[TabName];

/** Opens a screen of `List`. The parameters may be left out only where the screen can do without. */
export type RouteOpen<List, Options = never> = <Name extends keyof List>(
  name: Name,
  ...rest: [Name] extends [BareName<List>]
    ? [params?: List[Name], options?: Options]
    : [params: List[Name], options?: Options]
) => void;

/** The library's ways to other screens, bound to the declared routes. */
export type RouteActions = {
  navigate: RouteOpen<Routes, { merge?: boolean; pop?: boolean }>;
  popTo: RouteOpen<Routes, { merge?: boolean }>;
  push: RouteOpen<Routes>;
  replace: RouteOpen<Routes>;
  reset: (state: { index: number; routes: (RouteTarget | { name: BareRouteName })[] }) => void;
};
