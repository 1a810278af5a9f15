import { useEffect } from 'react';
import { screenshotSecureRelease, screenshotSecureRetain } from './screenshotSecure';

/** Protects the app's window against screenshots while the flag is on. */
export function useScreenshotSecure(isSecure: boolean): void {
  useEffect(() => {
    if (isSecure) {
      screenshotSecureRetain();
      return screenshotSecureRelease;
    }
  }, [isSecure]);
}
