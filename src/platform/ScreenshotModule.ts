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

let onScreenshot: (() => void) | undefined;

/** All that a page hears of a screenshot is a keyboard's key for it; a phone's own buttons are silent. */
function keyHandle({ key }: KeyboardEvent): void {
  if (key === 'PrintScreen') onScreenshot?.();
}

/** Protects the app's window against pictures, and tells of those that are taken. */
export const ScreenshotModule = {
  /** The latest handler counts; none clears it. */
  setOnScreenshot(handler?: () => void): void {
    onScreenshot = handler;
    if (handler) document.addEventListener('keyup', keyHandle);
    else document.removeEventListener('keyup', keyHandle);
  },

  androidSetSecure(): void {
    mark();
    document.addEventListener('visibilitychange', mark);
  },

  androidClearSecure(): void {
    document.removeEventListener('visibilitychange', mark);
    document.documentElement.removeAttribute(ATTRIBUTE);
  },
};
