/*
 * Starts the icon migration after mounting, and again if the native version changes, without
 * holding up rendering.
 */
import { useEffect } from 'react';
import { useAppVersion } from '#/shared/other/codePush/useAppVersion';
import { migrationResetNonPermanentIcon } from './migrationResetNonPermanentIcon';

/** Carries over what earlier versions left. */
export function useMigration(): void {
  const { native } = useAppVersion();
  useEffect(() => {
    void migrationResetNonPermanentIcon(native);
  }, [native]);
}
