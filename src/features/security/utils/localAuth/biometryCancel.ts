import { localAuthCancel } from '#/platform/localAuthentication';

/** Takes back the running prompt. */
export function biometryCancel(): void {
  localAuthCancel();
}
