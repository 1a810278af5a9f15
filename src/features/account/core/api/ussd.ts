/*
 * Reads and changes the link between the account and its operator's menu, with all requests going
 * to paths under `/v2/ussd`. One query holds the state of the link. The mutations that make a
 * code, disconnect or change the PIN each name that query in `changes`, while the reload helper
 * invalidates it directly.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Whether a phone number reaches the account through its operator's menu. */
export type UssdAccount =
  | { isConnected: false }
  | {
      isConnected: true;
      phone?: string;
      /** Seconds since the epoch. */
      connectedAt?: number;
    };

type UssdAnswer = { isConnected?: boolean; phone?: string; connectedAt?: number };

export function ussdAccountQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(ussdAccountQuery),
    queryFn: async (context): Promise<UssdAccount> => {
      const account = (await httpReadOrNull<UssdAnswer>(context, '/v2/ussd')) ?? {};
      // The flag in the answer wins whenever it is there, even as `false`; without it, a non-empty
      // phone counts as connected. A null read becomes `{}` and so gives `isConnected: false`. The
      // spread has to come first, or an undefined flag could replace the computed one.
      return { ...account, isConnected: account.isConnected ?? !!account.phone };
    },
  });
}

export function ussdAccountReload() {
  return queryInvalidate(ussdAccountQuery());
}

/** Makes the code that the user enters in the operator's menu. */
export function ussdCodeGenerateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(ussdCodeGenerateMutation),
    mutationFn: (body: TwoFaPayload) =>
      httpAsk<{ code: string }>({ method: 'POST', url: { path: '/v2/ussd' }, body }, ['code']),
    changes: [ussdAccountQuery],
  });
}

export function ussdDisconnectMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(ussdDisconnectMutation),
    mutationFn: (body: Pick<TwoFaPayload, 'passkey' | 'totp'>) =>
      httpPost('/v2/ussd/disconnect', body),
    changes: [ussdAccountQuery],
    changesAwaited: true,
  });
}

export function ussdPinChangeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(ussdPinChangeMutation),
    mutationFn: async ({ code, twoFa }: { code: string; twoFa: TwoFaPayload }) => {
      // Built field by field, so that nothing else that `twoFa` may carry is sent along.
      const body = { code, passkey: twoFa.passkey, totp: twoFa.totp };
      await httpPost('/v2/ussd/pin', body);
    },
    changes: [ussdAccountQuery],
    changesAwaited: true,
  });
}
