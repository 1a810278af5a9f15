import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsVisible } from '#/shared/other/features/featureStatus';

export const KX_CARD_PATH = '/v2/kx-card';

/** The web page that presents the card to those who have none. */
export const KX_CARD_PAGE = { path: '/kx-card', titleKey: 'screen.kxCard.title' };

/** How far the user's application for a card has come; who has made none needn't have a stage. */
export type KxCardStatus = { cardFlowStatus?: string };

export function kxCardIsReceived(status: KxCardStatus | undefined): boolean {
  const stage = status?.cardFlowStatus;
  return stage === 'card_received_virtual' || stage === 'card_received_physical';
}

export function kxCardStatusQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxCardStatusQuery),
    queryFn: async (context): Promise<KxCardStatus> =>
      (await httpReadOrNull<KxCardStatus>(context, `${KX_CARD_PATH}/status`).catch(
        apiNullIfNotFound,
      )) ?? {},
    enabled: ({ features, isLoggedIn }) => isLoggedIn && featureIsVisible(features.kxcard),
  });
}
