import { cameraPermissionGet, cameraPermissionRequest } from '#/platform/camera';
import { noop } from '#/shared/other/core/noop';

/** Asks for the camera, unless the user has decided already. Without it they can still upload. */
export async function kycPermissionCameraRequest(): Promise<void> {
  if ((await cameraPermissionGet()) === 'prompt') await cameraPermissionRequest().catch(noop);
}
