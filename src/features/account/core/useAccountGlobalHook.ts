/*
 * Subscribes to a single setting of the security store and passes on its inverse, so a change of
 * the setting re-renders the caller and reaches the screenshot protection.
 */
import { securityStore } from '#/features/security/core/securityStore';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { useStore } from '#/shared/designSystem';

/** Keeps screenshots off while the user wants so. */
export function useAccountGlobalHook(): void {
  const isScreenshotEnabled = useStore(securityStore, (state) => state.isScreenshotEnabled);
  useScreenshotSecure(!isScreenshotEnabled);
}
