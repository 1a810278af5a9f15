import type { ComponentType } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: each screen knows the parameters of its own route.
export type StackScreenComponent = ComponentType<any>;

/** Gives a screen's component: at once, or with `import()` as a part of the app of its own. */
export type StackScreenGetter = () => StackScreenComponent | Promise<StackScreenComponent>;

export type ScreenLoader = {
  get: StackScreenGetter;
  /** After a failure the next `get` loads anew. */
  reset: () => void;
};

/** Asks for a screen's component when it is first shown, and keeps it. */
export function screenLoaderMake(getComponent: StackScreenGetter): ScreenLoader {
  let component: ReturnType<StackScreenGetter> | undefined;
  let hasFailed = false;

  return {
    get() {
      if (component === undefined) {
        component = getComponent();
        if (component instanceof Promise) {
          component.then(
            // From now on it is there at once.
            (loaded) => {
              component = loaded;
            },
            () => {
              hasFailed = true;
            },
          );
        }
      }
      return component;
    },
    reset() {
      if (hasFailed) {
        component = undefined;
        hasFailed = false;
      }
    },
  };
}
