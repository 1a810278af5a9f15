import {
  getStateFromPath as getStateFromPathDefault,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';

const CONVERSATION = 'SupportVipChatConversation';
const CONVERSATION_LIST = 'SupportVipChatList';

type Options = Parameters<typeof getStateFromPathDefault>[1];

/** The screens that a route path opens. A conversation stands on the list of conversations. */
export function getStateFromPath(
  path: string,
  options?: Options,
): PartialState<NavigationState> | undefined {
  const state = getStateFromPathDefault(path, options);
  const top = state?.routes.at(-1);
  if (top?.name !== CONVERSATION) return state;
  const routes = [...(state?.routes.slice(0, -1) ?? []), { name: CONVERSATION_LIST }, top];
  return { routes, index: routes.length - 1 };
}
