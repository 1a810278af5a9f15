import type { NavigationAction } from '@react-navigation/native';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { linkingRouteCompact } from '#/shared/navigation/links/linkingPath';
import { LINKING_PREFIX } from '#/shared/navigation/links/linkingSplitPrefix';

type Target = { name: string; params?: { screen?: string; params?: HttpSearchParams } };

const LITE_TABS: Record<string, string | undefined> = { Home: 'LiteMain', Balance: 'LiteBalance' };
/** The lite app leads from these to the pro one, by their links. */
const PRO_PATHS: Record<string, string | undefined> = { Markets: 'market', Trade: 'trade' };

function tabTranslate<Any extends Target>(target: Any): Any {
  const screen = target.name === 'Tabs' && LITE_TABS[target.params?.screen ?? ''];
  return screen ? { ...target, params: { screen } } : target;
}

/** A screen of the stack that stands for a pro tab. */
function screenFor({ name, params }: Target): Target | undefined {
  if (name !== 'Tabs' || !params?.screen) return undefined;
  if (params.screen === 'Convert') return { name: 'Convert', params: params.params };
  const path = PRO_PATHS[params.screen];
  if (!path) return undefined;
  const query = httpSearchParamsIntoString(params.params ?? {});
  const deeplink = LINKING_PREFIX + linkingRouteCompact(path, query);
  return { name: 'LiteTabNotAvailable', params: { deeplink } as Target['params'] };
}

/** Much of the app leads to a tab of the pro app by its name: what that means in the lite one. */
export function liteTabsActionTranslate<Action extends NavigationAction>(action: Action): Action {
  const { payload } = action as { payload?: Target & { routes?: Target[] } };
  if (action.type === 'RESET' && payload?.routes) {
    return { ...action, payload: { ...payload, routes: payload.routes.map(tabTranslate) } };
  }
  if (!payload?.name) return action;
  const screen = screenFor(payload);
  return screen
    ? { ...action, type: 'NAVIGATE', payload: { ...screen, pop: true } }
    : { ...action, payload: tabTranslate(payload) };
}
