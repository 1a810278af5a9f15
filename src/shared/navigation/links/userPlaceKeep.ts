import type { NavigationState, PartialState } from '@react-navigation/native';
import { modalStore } from '#/shared/designSystem/store/modal/modalStore';
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';

type State = NavigationState | PartialState<NavigationState>;

/** The screen in front, and the tab that it shows. A navigator that hasn't been drawn yet has no keys. */
function screensInFront(navigation: NavigationRef): (string | undefined)[] {
  const keys: (string | undefined)[] = [];
  let state: State | undefined = navigation.isReady() ? navigation.getRootState() : undefined;
  while (state) {
    const route: State['routes'][number] | undefined = state.routes[state.index ?? 0];
    keys.push(route?.key);
    state = route?.state;
  }
  return keys;
}

/**
 * For what can open only later. Tells then whether the user is still where they asked for it: who has
 * gone on to another screen, or into a sheet, isn't torn away.
 */
export function userPlaceKeep(navigation: NavigationRef): () => boolean {
  const screens = screensInFront(navigation);
  const { modals } = modalStore.getState();
  return () => {
    const now = screensInFront(navigation);
    return (
      screens.every((key, depth) => key === undefined || key === now[depth]) &&
      modalStore.getState().modals.every(({ id }) => modals.some((known) => known.id === id))
    );
  };
}
