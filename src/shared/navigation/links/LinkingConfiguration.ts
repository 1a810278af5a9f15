import type { NavigationAction, NavigationState, PartialState } from '@react-navigation/native';

type LinkState = PartialState<NavigationState>;

/** How links open screens. An app link is "korvex://" and a route path. */
export type LinkingConfiguration = {
  /** The app link to start with; asked once. */
  getInitialURL: () => Promise<string | undefined>;
  /** Tells every later app link to open; returns the way to stop. */
  subscribe: (listener: (appLink: string) => void) => () => void;
  getStateFromPath: (path: string) => LinkState | undefined;
  /** Nothing when the state is to replace what the navigator shows. */
  getActionFromState: (state: LinkState) => NavigationAction | undefined;
};
