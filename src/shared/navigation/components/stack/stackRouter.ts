import { type NavigationState, type PartialState, StackRouter } from '@react-navigation/native';

/** These take away the screen in front, whichever screen asks for them. */
const LEAVING_ACTIONS = ['GO_BACK', 'POP', 'REPLACE'];

function isInFront(state: NavigationState | PartialState<NavigationState>, key: string): boolean {
  const front = state.routes[state.index ?? state.routes.length - 1];
  return front?.key === key || (front?.state !== undefined && isInFront(front.state, key));
}

/**
 * A stack in which a screen leaves only while it is in front: an answer that comes after the user has
 * gone elsewhere doesn't close what they are looking at.
 */
export const stackRouter: typeof StackRouter = (options) => {
  const router = StackRouter(options);
  return {
    ...router,
    getStateForAction(state, action, config) {
      const { source, target, type } = action;
      // With a target, the action is about its source, wherever that lies.
      const isLate =
        LEAVING_ACTIONS.includes(type) && source && !target && !isInFront(state, source);
      return isLate ? state : router.getStateForAction(state, action, config);
    },
  };
};
