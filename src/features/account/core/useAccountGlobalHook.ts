import { useEffect } from 'react';
import { securityStore } from '#/features/security/core/securityStore';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { appIconDefaultSet } from '#/platform/appIcon';
import { useStore } from '#/shared/designSystem';
import { appIconDefaultName } from '../utils/AppIconModule/appIcon';

/** Shows the app's icon, and keeps screenshots off while the user wants so. */
export function useAccountGlobalHook(): void {
  const isScreenshotEnabled = useStore(securityStore, (state) => state.isScreenshotEnabled);
  useScreenshotSecure(!isScreenshotEnabled);
  useEffect(() => appIconDefaultSet(appIconDefaultName()), []);
}
