import { ScreenshotModule } from '#/platform/ScreenshotModule';

let holders = 0;
let isSecure = false;

function apply(): void {
  const isWanted = holders > 0;
  if (isWanted === isSecure) return;
  isSecure = isWanted;
  if (isWanted) ScreenshotModule.androidSetSecure();
  else ScreenshotModule.androidClearSecure();
}

/** Protects the app's window against screenshots until every holder has let go. */
export function screenshotSecureRetain(): void {
  holders += 1;
  apply();
}

export function screenshotSecureRelease(): void {
  holders = Math.max(0, holders - 1);
  apply();
}
