import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '../query/mutationConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';
import { apiSettingsQuery } from './apiSettingsQuery';

/** The answer of the second-factor flow. */
type TwoFaAnswer = { code?: string; passkey?: unknown; totp?: string };

/** Deletes the account. The fresh settings, which name nobody, then end the session. */
export function accountDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountDeleteMutation),
    mutationFn: async ({ twoFa }: { twoFa: TwoFaAnswer }) => {
      const { code, passkey, totp } = twoFa;
      await httpPost('/v2/settings/delete-account', {
        code,
        passkey,
        totp,
        type: 'delete-account',
      });
    },
    changes: [apiSettingsQuery],
    changesAwaited: true,
  });
}
