import type { NavigationState, PartialState } from '@react-navigation/native';
import { utmParams } from '#/shared/capture/core/utm';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';

/** A screen's entry in `LinkPaths`. */
type Rule = {
  path?: string;
  alias?: readonly string[];
  query?: readonly string[] | 'any';
  texts?: readonly string[];
  screens?: Rules;
};
type Rules = { readonly [name: string]: string | Rule | undefined };
type LinkState = PartialState<NavigationState>;

const ruleOf = (rules: Rules, name: string): Rule => {
  const rule = rules[name] ?? {};
  return typeof rule === 'string' ? { path: rule } : rule;
};

/** The same rules as the navigation library takes them. */
export function linkScreens(rules: Rules): Record<string, object> {
  const entries = Object.keys(rules).map((name) => {
    const { alias, path, screens } = ruleOf(rules, name);
    const shared = { ...(alias && { alias }), ...(path !== undefined && { path }) };
    return [name, screens ? { ...shared, screens: linkScreens(screens) } : shared] as const;
  });
  return Object.fromEntries(entries);
}

/** The names that stand in the screen's paths after a colon. */
function pathNames({ alias = [], path = '' }: Rule): string[] {
  return [path, ...alias].flatMap((each) => [...each.matchAll(/:(\w+)/g)].map(([, name]) => name!));
}

/** What every link may carry for the app itself, which has read it by now. */
const APP_NAMES = ['affiliate', 'appMode', 'referral'];

/** For whoever builds a link: never with its values, which may be secrets. */
function dropTell(screen: string, { path }: Rule, name: string): void {
  if (path === '*' || APP_NAMES.includes(name)) return;
  console.warn(
    `${screen} doesn't get "${name}" from its link "${path}": what a link may choose stands under "query" in the feature's …Links.ts, or for a tab in linkPaths.ts`,
  );
}

/**
 * The screens of a link, each with those of its parameters that a link may set. `texts` takes what
 * the link writes into forms.
 */
export function linkParamsAllow(
  state: LinkState,
  rules: Rules,
  texts: Record<string, string>,
): LinkState {
  const routes = state.routes.map((route) => {
    const rule = ruleOf(rules, route.name);
    const named = [...pathNames(rule), ...utmParams(), ...(rule.texts ?? [])];
    const params: Record<string, string> = {};
    for (const [name, given] of Object.entries(route.params ?? {})) {
      // A link can give a parameter twice, or without a value.
      const value: unknown = Array.isArray(given) ? given[0] : given;
      const isAllowed = rule.query === 'any' || [...named, ...(rule.query ?? [])].includes(name);
      if (!isAllowed && buildIsDevelopment()) dropTell(route.name, rule, name);
      if (!isAllowed || typeof value !== 'string') continue;
      params[name] = value;
      if (rule.texts?.includes(name)) texts[name] = value;
    }
    return {
      ...route,
      params: Object.keys(params).length > 0 ? params : undefined,
      ...(route.state && { state: linkParamsAllow(route.state, rule.screens ?? {}, texts) }),
    };
  });
  return { ...state, routes } as LinkState;
}
