/*
 * Keeps the app mode and the script version in the capture globals up to date, and requests
 * tracking once per mount. The version comes from a query, so the globals are set only after it
 * has data, and again when either value changes.
 */
import { useEffect } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { captureGlobalSet } from '#/shared/capture/core/captureGlobal';
import { captureTrackingRequest } from '#/shared/capture/core/captureTrackingRequest';
import { codePushMetadataQuery } from '#/shared/other/codePush/codePushMetadataQuery';
import { codePushVersionFromPackage } from '#/shared/other/codePush/codePushVersionFromPackage';

/** Lets every product event tell which presentation and which script update it comes from. */
export function useCaptureGlobalHook(): void {
  const appMode = useLiteAppMode();
  const { data: running } = useQuery(codePushMetadataQuery());

  useEffect(() => {
    if (running === undefined) return;
    captureGlobalSet({ appMode, codePushVersion: codePushVersionFromPackage(running) });
  }, [appMode, running]);

  // `void` makes the effect return undefined, since React would take a returned value for a
  // cleanup function.
  useEffect(() => void captureTrackingRequest(), []);
}
