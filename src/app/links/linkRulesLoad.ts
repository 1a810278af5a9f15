import { loadUntilThere } from '#/shared/other/core/loadUntilThere';

type LinkRules = typeof import('./linkRules');

let loaded: LinkRules | undefined;
let loading: Promise<LinkRules> | undefined;

/** Asked for by the first link, or else once the first screen is drawn. */
export function linkRulesLoad(): Promise<LinkRules> {
  loading ??= loadUntilThere(async () => {
    loaded = await import('./linkRules');
    return loaded;
  });
  return loading;
}

/** For whoever has an app link in hand: it was these rules that gave it. */
export function linkRulesLoaded(): LinkRules {
  if (!loaded) throw new Error('Tried to open a link before the rules of links were loaded');
  return loaded;
}
