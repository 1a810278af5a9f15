import { ScreenRootElementProvider } from '../core/ScreenRootElementProvider';

/** Tells a tab screen whether it is in front and laid out; out of sight, it rests. */
export const ScreenTabRootElementProvider = ScreenRootElementProvider;
