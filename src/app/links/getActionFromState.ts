import {
  CommonActions,
  getActionFromState as getActionFromStateDefault,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';
import { authScreenIs } from '#/features/auth/core/authScreenIs';

const CONVERSATION = 'SupportVipChatConversation';
const CONVERSATION_LIST = 'SupportVipChatList';

type Options = Parameters<typeof getActionFromStateDefault>[1];
type Action = NonNullable<ReturnType<typeof getActionFromStateDefault>>;
type Route = { name: string; params?: object };

function reset(routes: readonly Route[]): Action {
  return CommonActions.reset({ index: routes.length - 1, routes: [...routes] });
}

/** The new conversation takes the place of open ones, on the list of conversations. */
function conversationOpen(current: NavigationState, { name, params }: Route): Action {
  const below = current.routes.findLastIndex((route) => route.name !== CONVERSATION) + 1;
  const routes: Route[] = current.routes.slice(0, below);
  if (routes.at(-1)?.name !== CONVERSATION_LIST) routes.push({ name: CONVERSATION_LIST });
  return reset([...routes, { name, params }]);
}

/** Goes back to the sign-in that is under way, instead of beginning another one on top. */
function authOpen({ routes }: NavigationState, target: Route): Action | 'pop' | undefined {
  const last = routes.findLastIndex(({ name }) => authScreenIs(name));
  if (last < 0 || last === routes.length - 1) return undefined;
  return routes[last]?.name === target.name ? 'pop' : reset([...routes.slice(0, last + 1), target]);
}

/** Card screens that links open replace each other. */
function cardOpen({ routes }: NavigationState, target: Route): Action | undefined {
  const top = routes.at(-1)?.name;
  return top?.startsWith('CryptoCard') && top !== target.name
    ? reset([...routes.slice(0, -1), target])
    : undefined;
}

function correction(current: NavigationState, target: Route): Action | 'pop' | undefined {
  if (authScreenIs(target.name)) return authOpen(current, target);
  return target.name.startsWith('CryptoCard') ? cardOpen(current, target) : undefined;
}

/** How the navigator, which shows `current`, gets to the screens of a link. */
export function getActionFromState(
  state: PartialState<NavigationState>,
  options: Options,
  current: NavigationState | undefined,
): Action | undefined {
  const top = state.routes.at(-1);
  if (current && top?.name === CONVERSATION) return conversationOpen(current, top);

  const action = getActionFromStateDefault(state, options);
  if (action?.type !== 'NAVIGATE' || !action.payload) return action;
  const { name, params: given } = action.payload as Route;
  // The library gives a link without a query an empty record; at the start its screen gets nothing.
  const params = given && Object.keys(given).length > 0 ? given : undefined;
  const payload = { ...action.payload, params };
  const corrected = name === 'Tabs' ? 'pop' : current && correction(current, { name, params });
  return corrected === 'pop'
    ? { ...action, payload: { ...payload, pop: true } }
    : (corrected ?? { ...action, payload });
}
