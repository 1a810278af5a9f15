import { httpExecute } from '../http/httpExecute';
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
      await httpExecute({
        method: 'POST',
        url: { path: '/v2/settings/delete-account' },
        body: { code, passkey, totp, type: 'delete-account' },
      });
    },
    changes: [apiSettingsQuery],
    changesAwaited: true,
  });
}
