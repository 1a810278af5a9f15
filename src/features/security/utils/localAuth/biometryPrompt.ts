import {
  LocalAuthErrorCode,
  localAuthAuthenticate,
  localAuthHasHardware,
  localAuthIsEnrolled,
} from '#/platform/localAuthentication';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { pinConfirm } from '../pin/pinConfirm';

export const BiometryResponse = {
  Pass: 0,
  Fail: 1,
} as const;
export type BiometryResponse = EnumValue<typeof BiometryResponse>;

type BiometryPromptOptions = {
  /** A phone that can't recognise anybody lets the user pass, after the app's PIN if there is one. */
  passIfUnavailable: boolean;
  /** Changes nothing. */
  knownIdentity?: unknown;
};

const CANCELS: readonly string[] = [
  LocalAuthErrorCode.AppCancel,
  LocalAuthErrorCode.SystemCancel,
  LocalAuthErrorCode.UserCancel,
];

/** Has the phone recognise its user. Rejects with the phone's error code as the message. */
export async function biometryPrompt({
  passIfUnavailable,
}: BiometryPromptOptions): Promise<BiometryResponse> {
  const result = await localAuthAuthenticate();
  if (result.success) return BiometryResponse.Pass;

  const mayPass =
    passIfUnavailable &&
    !CANCELS.includes(result.error) &&
    !((await localAuthHasHardware()) && (await localAuthIsEnrolled()));
  if (!mayPass) throw new Error(result.error);

  if (!(await pinConfirm())) throw new Error(LocalAuthErrorCode.UserCancel);
  return BiometryResponse.Pass;
}
