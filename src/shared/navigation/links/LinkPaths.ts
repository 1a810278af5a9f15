import type { RouteName, Routes, TabName, TabRoutes } from '../core/routes';

/**
 * The route paths that open a feature's screens, by the screens' names: `{ Earn: 'lending' }`. What
 * stands for a name after a colon becomes a parameter of the screen. Of a link's query the screen
 * gets what is named here and nothing else: anybody can write a link.
 */
export type LinkPaths = {
  readonly [Name in RouteName]?:
    | PathOf<Routes[Name]>
    | (LinkPath<Routes[Name]> & {
        /** The tabs that the screen holds. */
        screens?: { readonly [Tab in TabName]?: PathOf<TabRoutes[Tab]> | LinkPath<TabRoutes[Tab]> };
      });
};

/** The parameters that a screen can't do without. */
type NeededName<Params> = {
  [Name in keyof Params & string]-?: undefined extends Params[Name] ? never : Name;
}[keyof Params & string];

/** Takes only paths in which each of these names stands after a colon. */
type PathTaker<Name extends string> = Name extends string
  ? (path: `${string}:${Name}${string}`) => void
  : never;

type PathOf<Params> = [Params] extends [object]
  ? [NeededName<Params>] extends [never]
    ? string
    : PathTaker<NeededName<Params>> extends (path: infer Path) => void
      ? Path
      : never
  : string;

type ParamName<Params> = Params extends object ? keyof Params & string : never;

export type LinkPath<Params> = {
  /** Names every parameter that the screen can't do without. */
  path?: PathOf<Params>;
  /** Other paths of the same screen. */
  alias?: PathOf<Params>[];
  /** What a link may choose: a currency, a market, a tab. `any` is for pages of the web site. */
  query?: readonly ParamName<Params>[] | 'any';
  /** What a link may write into the screen's form, which shows it with `LinkTextNotice`. */
  texts?: readonly ParamName<Params>[];
};

/** The names that stand after a colon. */
type NameIn<Path> = Path extends `${string}:${infer Rest}`
  ? Rest extends `${infer Name}/${infer More}`
    ? Name | NameIn<More>
    : Rest
  : never;

/** Refuses paths that name what isn't a parameter of the screen, and settings that don't exist. */
type Checked<Entry, Params> = Entry extends string
  ? [NameIn<Entry>] extends [ParamName<Params>]
    ? Entry
    : { 'Not a parameter of the screen': Exclude<NameIn<Entry>, ParamName<Params>> }
  : Entry extends readonly unknown[]
    ? { [Index in keyof Entry]: Checked<Entry[Index], Params> }
    : {
        [Key in keyof Entry]: Key extends keyof LinkPath<Params>
          ? Checked<Entry[Key], Params>
          : never;
      };

/** A feature's links, with each parameter held against those of its screen. */
export function linkPathsMake<const Paths extends LinkPaths>(
  paths: Paths & {
    [Name in keyof Paths]: Name extends RouteName ? Checked<Paths[Name], Routes[Name]> : never;
  },
): LinkPaths {
  return paths;
}
