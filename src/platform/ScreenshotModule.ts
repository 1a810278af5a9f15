import { globalStyleAdd } from './globalStyle';

const ATTRIBUTE = 'data-secure';

// A page can't forbid pictures of itself, but what it shows can stay out of the list of recent apps
// and off paper.
globalStyleAdd(`
  html[${ATTRIBUTE}='hidden'] body { visibility: hidden; }
  @media print { html[${ATTRIBUTE}] body { display: none; } }
`);

function mark(): void {
  document.documentElement.setAttribute(ATTRIBUTE, document.visibilityState);
}

/** Protects the app's window against pictures. */
export const ScreenshotModule = {
  androidSetSecure(): void {
    mark();
    document.addEventListener('visibilitychange', mark);
  },

  androidClearSecure(): void {
    document.removeEventListener('visibilitychange', mark);
    document.documentElement.removeAttribute(ATTRIBUTE);
  },
};
