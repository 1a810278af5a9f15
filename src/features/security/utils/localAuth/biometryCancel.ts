// Not used yet: for screens that leave while the phone still asks for a finger or face.
import { localAuthCancel } from '#/platform/localAuthentication';

/** Takes back the running prompt. */
export function biometryCancel(): void {
  localAuthCancel();
}
