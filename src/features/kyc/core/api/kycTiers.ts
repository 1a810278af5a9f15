import { nameTake } from '#/shared/api/core/answers/names';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpRead, httpReadByPost, httpReadList } from '#/shared/api/core/http/httpRead';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { eventLine, tradeLine } from '#/shared/api/core/socket/SocketLine';
import { noop } from '#/shared/other/core/noop';
import { type KycPoaStatus, KycTierStatus, KycTierStepType } from '../kycEnums';
import type { KycTier } from '../kycTier';

function tierRead({ state, steps, ...tier }: KycTier): KycTier {
  return {
    ...tier,
    state: { ...state, status: nameTake(KycTierStatus, state.status) },
    ...(steps && {
      steps: steps.map((step) => ({ ...step, type: nameTake(KycTierStepType, step.type) })),
    }),
  };
}

/** An approval opens products. Where no event tells of it, the tiers themselves do. */
function approvalFollow(tiers: KycTier[]): void {
  const known = queryGet(kycTierListQuery());
  const statuses = (list: KycTier[]) => list.map(({ state }) => state.status).join();
  if (known && statuses(known) !== statuses(tiers)) void queryInvalidate(apiSettingsQuery());
}

/**
 * The user's tiers. `queryPatcherAttach` keeps them live, since an approval changes the settings
 * too and must be heard on every screen.
 */
export function kycTierListQuery(): QueryConfig<KycTier[]> {
  return queryConfigRealtimeMake<KycTier[]>({
    queryKey: queryKeyMake(kycTierListQuery),
    fedBy: [eventLine, tradeLine],
    canAsk: true,
    queryFn: async (context) => {
      const tiers = await httpReadList<KycTier>(context, '/v2/tiers');
      const data = recordsWhole(tiers, ['id', 'state'], () => ({ conditions: [], title: '' })).map(
        tierRead,
      );
      approvalFollow(data);
      return { data, unsubscribe: noop };
    },
  });
}

type TokenAnswer = { accessToken: string };

/** Opens the identity check for a tier. `country` is the alpha-3 code of the user's residence. */
export function kycTokenQuery(body: { country: string; tierId: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(kycTokenQuery, body),
    queryFn: async (context) => {
      const data = await httpReadByPost<TokenAnswer>(context, '/v2/tiers', body);
      return data.accessToken;
    },
    refetchInterval: false,
  });
}

/** Opens the identity check for the payment card. */
export function kycCryptoCardTokenQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kycCryptoCardTokenQuery),
    queryFn: async (context) => {
      const data = await httpReadByPost<TokenAnswer>(context, '/v2/kyc/accessToken/zephra');
      return data.accessToken;
    },
    enabled: true,
  });
}

export function kycPoaStatusQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kycPoaStatusQuery),
    queryFn: async (context) => {
      const data = await httpRead<{ status: KycPoaStatus }>(context, '/v2/kyc/poa/status');
      return data.status;
    },
    gcTime: 0,
  });
}

/** The address of the page on which users of the external flow are verified. */
export function kycExternalLinkQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kycExternalLinkQuery),
    queryFn: async (context) => {
      const data = await httpReadByPost<{ link: string }>(context, '/v2/kyc/link');
      return data.link;
    },
    refetchInterval: false,
  });
}
