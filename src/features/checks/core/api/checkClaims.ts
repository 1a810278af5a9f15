// What the recipient of a check asks for. None of it needs a session.

import { recordsFind } from '#/shared/api/core/answers/recordsFind';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { ChecksWalletType } from '../checksEnums';
import { checkDetailsQuery, checkPath } from './checks';

/**
 * What the claim form needs to know of a network. Its code is the one field the others can fall
 * back on: see how the query below fills in the name.
 */
export type CheckNetwork = {
  code: string;
  name: string;
  addressPattern: string;
  /** In the check's currency; this alone is taken out of the amount. */
  fixedFee?: string;
  percentFee?: string | null;
};

export type CheckRecipient = {
  firstName: string;
  lastName: string;
  /** The two letters of a country. */
  country: string;
  walletType: ChecksWalletType;
  /**
   * Required by checkRecipientSchema only when the wallet is on an exchange.
   */
  exchange?: string;
};

/**
 * Here check holds the check's id. The code is optional because a recoverable check is claimed
 * without one.
 */
type CheckClaimRequest = CheckRecipient & {
  address: string;
  check: string;
  code?: string;
  network: string;
};

/** The networks that are open for withdrawals. */
export function checkCurrencyNetworksQuery(ticker: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(checkCurrencyNetworksQuery, { ticker }),
    queryFn: async (context) => {
      const path = fillPath('/v2/kx-checks/payment-settings/:ticker', { ticker });
      const networks = recordsFind<CheckNetwork>(await httpReadOrNull(context, path), {
        names: ['code', 'network', 'id', 'name'],
        within: ['networks'],
      });
      // A network without a name goes by its code, and one without a pattern gets an empty string,
      // so readers can treat both fields as strings.
      return networks.map((network) =>
        recordFill<CheckNetwork>(network, { addressPattern: '', name: network.code }),
      );
    },
    enabled: true,
  });
}

export function checkValidateCodeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkValidateCodeMutation),
    // The body is passed on whole, so the id is sent twice: in the path and as check.
    mutationFn: (body: { check: string; code: string }) =>
      httpPost(checkPath(body.check, '/validate'), body, { acts: false }),
    changes: [checkDetailsQuery],
  });
}

/** Replaces the access code that came with a mailed check by the recipient's own. */
export function checkChangePasswordMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkChangePasswordMutation),
    // The id is renamed on its way out: { check: 'a1', code, personalCode } is posted to the path
    // of a1 as { code, personalCode, token: 'a1' }. The details count as changed because they
    // carry isPasswordReassigned.
    mutationFn: ({ check, ...codes }: { check: string; code: string; personalCode: string }) =>
      httpPost(checkPath(check, '/change-password'), { ...codes, token: check }),
    changes: [checkDetailsQuery],
    changesAwaited: true,
  });
}

export function checkClaimMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkClaimMutation),
    // The path is the same for every check, unlike in the two mutations above, so the body alone
    // says which one is claimed.
    mutationFn: (body: CheckClaimRequest) => httpPost('/v2/kx-checks/claim', body),
    // Picks the id out of the variables, as the path doesn't tell which check is concerned.
    recordOf: ({ check }) => check,
    adds: false,
    changes: [checkDetailsQuery],
    changesAwaited: true,
  });
}
