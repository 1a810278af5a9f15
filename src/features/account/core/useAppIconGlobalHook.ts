/*
 * Sets the default icon in an effect with no dependencies, so later renders don't set it again.
 */
import { useEffect } from 'react';
import { appIconDefaultSet } from '#/platform/appIcon';
import { appIconDefaultName } from '../utils/AppIconModule/appIcon';

/** Shows the app's icon. */
export function useAppIconGlobalHook(): void {
  useEffect(() => appIconDefaultSet(appIconDefaultName()), []);
}
