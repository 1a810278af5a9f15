/*
 * Holds the requests for linking a wallet address to the account. Adding takes three of them in
 * order: a challenge for the address, the signed challenge, then a confirmation that carries the
 * `type` returned by the second. Removal is a single request. Those that touch the account's
 * settings name apiSettingsQuery under `changes`.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { Web3ChallengeType } from './Web3ChallengeType';

/** Shows that the user controls the address that the challenge names. */
export type Web3Proof = { challenge: string; signature: string };

const PATH = '/v2/settings/web3/auth';

/**
 * A GET run as a mutation, so that it is sent on demand for each signing. It names no query as
 * changed.
 */
export function web3ChallengeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(web3ChallengeMutation),
    mutationFn: async (searchParams: { address: string; type: Web3ChallengeType }) => {
      const data = await httpExecute<{ challenge: string }>({
        method: 'GET',
        url: { path: '/v2/web3/auth/challenge', searchParams },
      });
      return data.challenge;
    },
    changes: [],
  });
}

/** Answers with the `type` that the confirmation and its e-mail code refer to. */
export function web3AddMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(web3AddMutation),
    // Takes the two fields by name, so anything else on the object passed in stays out of the
    // body.
    mutationFn: ({ challenge, signature }: Web3Proof) =>
      httpAsk<{ type: string }>(
        { method: 'POST', url: { path: PATH }, body: { challenge, signature } },
        ['type'],
      ),
    changes: [apiSettingsQuery],
  });
}

type Web3Confirmation = { address?: string; twoFa: TwoFaPayload; type: string; typeId: string };

export function web3ConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(web3ConfirmMutation),
    // The address goes into the path as one encoded segment. The body carries the e-mail code
    // beside the passkey or one-time code, and `type` with `typeId` says what they confirm.
    mutationFn: ({ address, twoFa, type, typeId }: Web3Confirmation) =>
      httpExecute({
        method: 'PATCH',
        url: { path: `${PATH}/${pathSegmentEncode(address, 'address is undefined')}` },
        body: { code: twoFa.code, passkey: twoFa.passkey, totp: twoFa.totp, type, typeId },
      }),
    changes: [apiSettingsQuery],
  });
}

export function web3DeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(web3DeleteMutation),
    // Sends no e-mail code, unlike the confirmation above, and no address.
    mutationFn: ({ twoFa: { passkey, totp } }: { twoFa: TwoFaPayload }) =>
      httpExecute({ method: 'DELETE', url: { path: PATH }, body: { passkey, totp } }),
    changes: [apiSettingsQuery],
  });
}
