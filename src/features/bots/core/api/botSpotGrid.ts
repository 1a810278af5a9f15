// Planning, making and changing a grid bot. A refusal names the field of the request.
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { BotCreationType, BotRiskLevel, BotType } from '#/shared/api/core/enums/botEnums';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { always } from '#/shared/other/core/always';
import type { BotGridOrders, BotReinvest, BotSpotGridDetails } from '../bot';
import { botChangeMake, botPaymentMake } from './botActions';
import type { BotProposal } from './botCatalogue';
import { botSend } from './botRequests';

type BotSpotGridRange = {
  minPrice: string;
  maxPrice: string;
  ordersQuantity: string | number;
};

/** Of a preview and of the creation. */
export type BotSpotGridRequest = BotSpotGridRange & {
  type: typeof BotType.SpotGrid;
  market: string;
  amount: string;
  creationType?: BotCreationType;
  reinvest?: BotReinvest | null;
  startPrice?: string;
  stopLoss?: string;
  takeProfit?: string;
};

export type BotSpotGridEditRequest = BotSpotGridRange & {
  id: string;
  reinvest: BotReinvest | null;
  stopLoss: string | null;
  takeProfit: string | null;
};

type BotSpotGridIncreaseRequest = { id: string; amount: string; reinvest: BotReinvest };

export type BotSpotGridPreview = BotGridOrders;

/** What one purchase and its sale earn after fees, as ratios: at the top and at the bottom. */
export type BotSpotGridEstimate = { minProfit: string; maxProfit: string };

export type BotSpotGridAiStrategy = BotProposal &
  BotSpotGridEstimate & { minPrice: string; maxPrice: string; ordersQuantity: number };

export function botSpotGridAiStrategyQuery(params: { market: string; riskLevel: BotRiskLevel }) {
  return queryConfigMake({
    queryKey: queryKeyMake(botSpotGridAiStrategyQuery, params),
    queryFn: (context) =>
      httpRead<BotSpotGridAiStrategy>(context, '/bots/grid/ai-strategy', params),
    enabled: always,
  });
}

export function botSpotGridEstimateQuery(range: BotSpotGridRange & { market: string }) {
  const { market, maxPrice, minPrice } = range;
  // One entry, whether the count comes from a field or from a proposal.
  const params = { market, maxPrice, minPrice, ordersQuantity: String(range.ordersQuantity) };
  return queryConfigMake({
    queryKey: queryKeyMake(botSpotGridEstimateQuery, params),
    queryFn: (context) => httpRead<BotSpotGridEstimate>(context, '/bots/grid/estimate', params),
    enabled: always,
  });
}

/** With the `id` of a running bot it tells what an edit would make of that one. */
export function botSpotGridPreviewMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(botSpotGridPreviewMutation),
    mutationFn: ({ id, ...body }: BotSpotGridRequest & { id?: string }) => {
      const path = id ? fillPath('/bots/grid/:id/preview', { id }) : '/bots/grid/preview';
      return botSend<BotSpotGridPreview>('POST', path, body, { acts: false });
    },
    changes: [],
  });
}

export function botSpotGridCreateMutation() {
  return botChangeMake(botSpotGridCreateMutation, (body: BotSpotGridRequest) =>
    botSend<BotSpotGridDetails>('POST', '/bots/grid', body),
  );
}

export function botSpotGridEditMutation() {
  return botChangeMake(botSpotGridEditMutation, ({ id, ...body }: BotSpotGridEditRequest) =>
    botSend<BotSpotGridDetails>('PUT', fillPath('/bots/grid/:id', { id }), body),
  );
}

export function botSpotGridIncreaseMutation() {
  return botPaymentMake(
    botSpotGridIncreaseMutation,
    ({ id, ...body }: BotSpotGridIncreaseRequest) =>
      botSend<BotSpotGridDetails>('POST', fillPath('/bots/grid/:id/increase', { id }), body),
  );
}
