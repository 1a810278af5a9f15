import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_ZERO } from '#/shared/time/duration';

export type WithdrawRequest = {
  ticker: string;
  network: string;
  /** What leaves the balance; the fee comes out of it. */
  amount: string;
  /** At a bank, the IBAN. */
  address: string;
  memo?: string;
  /** Of the bank account. */
  holder?: string;
};

/** A withdrawal that waits for its confirmation. Nothing has moved yet. */
export type WithdrawDraft = {
  id: string;
  /** What the code by e-mail is asked for. */
  type: string;
  fee?: string;
  receive?: string;
};

/** A payee's request for money, which reaches the user as a link or a QR code. */
export type ExpressWithdraw = {
  payee?: string;
  ticker: string;
  amount: string;
  status?: 'open' | 'used' | 'expired';
};

/** Moves nothing: that is done by the confirmation. */
function draftCreate(path: string, body?: WithdrawRequest): Promise<WithdrawDraft> {
  const request = { method: 'POST', url: { path }, body } as const;
  return httpAsk<WithdrawDraft>(request, ['id', 'type'], () => ({ type: 'withdraw' }));
}

export function withdrawCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(withdrawCreateMutation),
    mutationFn: (request: WithdrawRequest) => draftCreate('/v2/withdraw', request),
    changes: [],
  });
}

/** The exchange acts once for each id. */
export function withdrawConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(withdrawConfirmMutation),
    mutationFn: async ({ id, twoFa }: { id: string; twoFa: TwoFaPayload }) => {
      const { code, passkey, totp } = twoFa;
      const path = fillPath('/v2/withdraw/:id/confirm', { id });
      await httpPost(path, { code, passkey, totp });
    },
    adds: false,
    changes: [],
  });
}

const expressPath = (token: string) => fillPath('/v2/express-withdraw/:token', { token });

/** Null for a token that the exchange doesn't know. */
export function expressWithdrawQuery(token: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(expressWithdrawQuery, { token }),
    queryFn: (context) =>
      httpRead<ExpressWithdraw>(context, expressPath(token)).catch(apiNullIfNotFound),
    gcTime: DURATION_ZERO,
  });
}

/** Makes the withdrawal that pays the request; it is confirmed like any other. */
export function expressWithdrawCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(expressWithdrawCreateMutation),
    mutationFn: (token: string) => draftCreate(expressPath(token)),
    changes: [],
  });
}
