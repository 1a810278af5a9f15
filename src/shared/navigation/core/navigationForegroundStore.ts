import { createStore } from 'zustand';

/** Counts the app's returns from the background since its start. */
export const navigationForegroundStore = createStore(() => ({ generation: 0 }));

export function navigationForegroundBump(): void {
  navigationForegroundStore.setState(({ generation }) => ({ generation: generation + 1 }));
}
