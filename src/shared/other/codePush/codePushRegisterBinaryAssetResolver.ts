import { serviceWorkerInstall } from '#/platform/serviceWorker';

/** The files that came with the app are found on the phone from the next start on. */
export function codePushRegisterBinaryAssetResolver(): void {
  serviceWorkerInstall();
}
