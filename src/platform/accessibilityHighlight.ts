import { globalStyleAdd } from './globalStyle';

const ATTRIBUTE = 'data-accessibility-highlight';

/** Outlines what screen readers stop at; what they can't name is red. */
export function accessibilityHighlightSet(isOn: boolean): void {
  if (isOn && !document.documentElement.hasAttribute(ATTRIBUTE)) {
    globalStyleAdd(
      `[${ATTRIBUTE}] :is([role],button,a,input){outline:1px solid #3b78f0;outline-offset:-1px}` +
        `[${ATTRIBUTE}] :is([role=button],button,a):empty:not([aria-label]){outline-color:#e7363e}`,
    );
  }
  document.documentElement.toggleAttribute(ATTRIBUTE, isOn);
}
