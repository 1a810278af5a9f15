/*
 * Reads the user's Vessim and brings differently named answers into one shape before they are
 * cached. The query passes each answer through vessimRead, so its consumers can rely on the same
 * field names, and polls every 10 seconds.
 */
import { textFind } from '#/shared/api/core/answers/fields';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { Vessim, VessimDashboardData } from './vessimRecords';

export const VESSIM_PATH = '/v2/kx-vessim';
export const VESSIM_REFETCH_INTERVAL = 10_000;

/**
 * The length check matters because every() is true for an empty array: without it an empty token
 * list standing before the wallets would be taken for the addresses.
 */
const areAddresses = (value: unknown): value is string[] =>
  Array.isArray(value) && value.length > 0 && value.every((each) => /^0x/i.test(each));

/** Exchanges name the id and the addresses in their own ways. */
export function vessimRead(sent: Vessim & { id?: string }): Vessim {
  // The spread comes first so that the fields below it override the raw ones.
  return {
    ...sent,
    vessimId: sent.vessimId ?? sent.id,
    address: textFind(sent, 'address', /address|wallet/i),
    addresses: sent.addresses ?? Object.values(sent).find(areAddresses),
  };
}

export function vessimDashboardQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vessimDashboardQuery),
    queryFn: async (context): Promise<VessimDashboardData> => {
      const { vessim } = await httpRead<VessimDashboardData>(context, VESSIM_PATH);
      return { vessim: vessim ? vessimRead(vessim) : null };
    },
    gcTime: 0,
    refetchInterval: VESSIM_REFETCH_INTERVAL,
  });
}
