import { appStateGet, appStateSubscribe } from '#/platform/appState';
import { trackingPermissionAsk } from '#/platform/trackingPermission';
import { captureException, captureLog } from './captureRuntime';

/** Asks the system whether the app may track the user, once the app is in front. */
export async function captureTrackingRequest(): Promise<void> {
  try {
    await appIsActive();
    captureLog('capture.tracking', await trackingPermissionAsk());
  } catch (error) {
    captureException(error);
  }
}

function appIsActive(): Promise<void> {
  if (appStateGet() === 'active') return Promise.resolve();
  return new Promise((resolve) => {
    const unsubscribe = appStateSubscribe((state) => {
      if (state === 'active') {
        unsubscribe();
        resolve();
      }
    });
  });
}
