import { globalStyleAdd } from './globalStyle';

// What lies beneath a sheet shows nothing of it: the sheet is what the press has led to.
globalStyleAdd(
  '@keyframes working{to{opacity:.5}}' +
    '[data-working]:not([aria-busy],[inert] *){animation:working .2s .5s forwards}',
);

/** Dims what is being pressed if that takes a while. Returns the way to end it. */
export function elementWorkingMark(): () => void {
  const target = window.event?.target;
  const element = target instanceof Element && target.closest('[tabindex="0"]');
  if (!(element instanceof HTMLElement)) return () => {};
  element.dataset.working = '';
  return () => delete element.dataset.working;
}
