/*
 * Reads the assistant's general configuration and the user's own settings, and sends the two
 * changes a user can make here: the risk strategy and the acceptance of the terms. Both changes
 * have the configuration read again, and a new risk strategy the settings as well.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { CognaraRisk } from './cognaraEnums';
import { cognaraGet, cognaraSend } from './cognaraRequest';

export type CognaraConfig = {
  userTerms?: { acceptedVersion?: number; currentVersion: number };
  features: { reinvest: boolean };
  allowedLeverages?: number[];
  effectiveMaxLeverage?: number | null;
  /**
   * One limit for each risk, so a change of `riskStrategy` can change which leverages are open to
   * the user.
   */
  riskMaxLeverage: Record<CognaraRisk, number>;
  minAllocatedCapital?: string;
};

export type CognaraFees = {
  /** Of each deal's value. */
  tradingPct?: string;
};

export type CognaraSettings = {
  riskStrategy: CognaraRisk;
  /** The most that a new strategy can be given. */
  maxAllocatedCapital?: string | null;
  fees?: CognaraFees | null;
  /** Missing where nobody but the exchange knows the limit. */
  slots?: { available: number; max: number };
};

export function cognaraConfigQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraConfigQuery),
    // Not polled; it is read again when one of the mutations below names it as changed.
    queryFn: (context) => cognaraGet<CognaraConfig>(context, '/config'),
    refetchInterval: false,
  });
}

/** `queryPatcherAttach` knows it by its name. */
export function cognaraSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraSettingsQuery),
    queryFn: (context) => cognaraGet<CognaraSettings>(context, '/settings'),
  });
}

export function cognaraSettingsUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cognaraSettingsUpdateMutation),
    mutationFn: async (body: { riskStrategy: CognaraRisk }) => {
      // The answer isn't returned, because `onSuccess` works from the body that was sent.
      await cognaraSend('PUT', '/settings', body);
    },
    changes: [cognaraSettingsQuery, cognaraConfigQuery],
    changesAwaited: true,
    // Lays the new risk over the cached settings, so the choice shows without waiting for the
    // reread and the other fields keep their values.
    onSuccess: (_, body) => queryUpdate(cognaraSettingsQuery(), (now) => ({ ...now, ...body })),
  });
}

export function cognaraUserTermsAcceptMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cognaraUserTermsAcceptMutation),
    // Sends no version: the body is undefined, and the reread configuration tells which one has
    // been accepted.
    mutationFn: () => cognaraSend('POST', '/user-terms', undefined, { acts: false }),
    changes: [cognaraConfigQuery],
    changesAwaited: true,
  });
}
