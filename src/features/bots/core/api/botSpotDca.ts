// Planning, making and changing a DCA bot. A refusal names the field of the request.
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { BotCreationType, BotRiskLevel } from '#/shared/api/core/enums/botEnums';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { always } from '#/shared/other/core/always';
import type { BotDcaActiveOrder, BotReinvest, BotSpotDcaDetails } from '../bot';
import { botChangeMake, botPaymentMake } from './botActions';
import type { BotProposal } from './botCatalogue';
import { botSend } from './botRequests';

/** The units are those of `BotSpotDcaParameters`. */
export type BotSpotDcaPreviewRequest = {
  market: string;
  initialOrder: string;
  takeProfit: string;
  amountMultiplier?: string;
  maxSafetyOrders?: number;
  orderMultiplier?: string;
  priceSteps?: string;
  safetyOrder?: string;
  startPrice?: string;
  stopLoss?: string;
};

export type BotSpotDcaCreateRequest = BotSpotDcaPreviewRequest & {
  reinvest: BotReinvest | null;
  creationType?: BotCreationType;
  stopExecution?: number;
};

export type BotSpotDcaEditRequest = {
  id: string;
  takeProfit: string;
  priceSteps: string;
  maxSafetyOrders?: number;
  orderMultiplier: string | null;
  reinvest: BotReinvest | null;
  stopExecution: number | null;
  stopLoss: string | null;
};

/** Each value is added to the bot's own; an empty one adds nothing. */
export type BotSpotDcaIncreaseRequest = {
  id: string;
  amountMultiplier?: string;
  initialOrder?: string;
  safetyOrder?: string;
};

export type BotSpotDcaPreview = {
  ask?: BotDcaActiveOrder[];
  bid?: BotDcaActiveOrder[];
  /** What the planned orders need, in the money currency. */
  investmentAmount: string;
};

/** What an increase takes from the main balance. */
type BotSpotDcaInvestmentEstimate = { investment: string };

export type BotSpotDcaAiStrategy = BotProposal & {
  /** These two share out the amount that was asked with; "0" while that is below the minimum. */
  initialOrderAmount: string;
  safetyOrderAmount: string;
  safetyOrders: number;
  amountMultiplier: string;
  orderMultiplier: string;
  /** Ratios, as is `priceStep`: 0.015 is 1.5 %. */
  takeProfit: string;
  priceStep: string;
};

type StrategyParams = { market: string; riskLevel: BotRiskLevel; amount?: string };

export function botSpotDcaAiStrategyQuery(params: StrategyParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(botSpotDcaAiStrategyQuery, params),
    queryFn: (context) => httpRead<BotSpotDcaAiStrategy>(context, '/bots/dca/ai-strategy', params),
    enabled: always,
  });
}

/** With the `id` of a running bot it tells what an edit would make of that one. */
export function botSpotDcaPreviewMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(botSpotDcaPreviewMutation),
    mutationFn: ({ id, ...body }: BotSpotDcaPreviewRequest & { id?: string }) => {
      const path = id ? fillPath('/bots/dca/:id/preview', { id }) : '/bots/dca/preview';
      return httpAsk<BotSpotDcaPreview>({ method: 'POST', url: { path }, body }, [
        'investmentAmount',
      ]);
    },
    changes: [],
  });
}

export function botSpotDcaCreateMutation() {
  return botChangeMake(botSpotDcaCreateMutation, (body: BotSpotDcaCreateRequest) =>
    botSend<BotSpotDcaDetails>('POST', '/bots/dca', body),
  );
}

export function botSpotDcaEditMutation() {
  return botChangeMake(botSpotDcaEditMutation, ({ id, ...body }: BotSpotDcaEditRequest) =>
    botSend<BotSpotDcaDetails>('PUT', fillPath('/bots/dca/:id', { id }), body),
  );
}

/** Asks what an increase would cost; it changes nothing. */
export function botSpotDcaInvestmentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(botSpotDcaInvestmentMutation),
    mutationFn: ({ id, ...body }: BotSpotDcaIncreaseRequest) => {
      const url = { path: fillPath('/bots/dca/:id/investment', { id }) };
      return httpAsk<BotSpotDcaInvestmentEstimate>({ method: 'POST', url, body }, ['investment']);
    },
    adds: false,
    changes: [],
  });
}

export function botSpotDcaIncreaseMutation() {
  return botPaymentMake(botSpotDcaIncreaseMutation, ({ id, ...body }: BotSpotDcaIncreaseRequest) =>
    botSend<BotSpotDcaDetails>('POST', fillPath('/bots/dca/:id/increase', { id }), body),
  );
}

/** Buys at once with money from the main balance, which moves the average and the take-profit. */
export function botSpotDcaManualBuyMutation() {
  return botPaymentMake(
    botSpotDcaManualBuyMutation,
    ({ id, amount }: { id: string; amount: string }) =>
      botSend<BotSpotDcaDetails>('POST', fillPath('/bots/dca/:id/manual-buy', { id }), { amount }),
  );
}
