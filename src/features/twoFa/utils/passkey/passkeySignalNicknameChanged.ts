import { TwoFaModule } from '#/platform/TwoFaModule';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { noop } from '#/shared/other/core/noop';

/** Has the phone show the user's passkeys under the new nickname. Only a hint: it never fails. */
export function passkeySignalNicknameChanged(
  { email, externalId }: Pick<ApiUser, 'email' | 'externalId'>,
  nickname: string,
): Promise<void> {
  return TwoFaModule.signalUserDetails(externalId, email, nickname).catch(noop);
}
