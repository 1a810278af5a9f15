import { createContext } from 'react';
import { noop } from '#/shared/other/core/noop';

export type LazyState = {
  isLazy: () => boolean;
  /** The same, but not for what only a sheet lies over: the user still sees it. */
  isUnseen: () => boolean;
  /** Calls back whenever that may have changed. */
  listen: (onChange: () => void) => () => void;
  ownSet: (isLazy: boolean) => void;
};

/** Whether a subtree is out of sight: it is when its parent is, or by itself. */
export function lazyStateMake(
  parent: LazyState | null,
  isLazyAtFirst: boolean,
  isBeneathSheets = false,
): LazyState {
  const listeners = new Set<() => void>();
  let own = isLazyAtFirst;
  return {
    isLazy: () => own || parent?.isLazy() === true,
    isUnseen: () => (own && !isBeneathSheets) || parent?.isUnseen() === true,
    listen: (onChange) => {
      listeners.add(onChange);
      const stop = parent?.listen(onChange) ?? noop;
      return () => {
        listeners.delete(onChange);
        stop();
      };
    },
    ownSet: (isLazy) => {
      if (own === isLazy) return;
      own = isLazy;
      for (const onChange of [...listeners]) onChange();
    },
  };
}

/**
 * A state that stays the same object, and not its value: React would draw all that is in a hidden tab
 * again whenever the screen around it is covered or uncovered.
 */
export const LazyContext = createContext(lazyStateMake(null, false));
