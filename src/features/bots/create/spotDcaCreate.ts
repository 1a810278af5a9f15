/*
 * Supplies the DCA side of the creation flow: the form's checks, a proposal turned into form
 * values, and the requests for preview and creation. Both tabs build their request with
 * `botSpotDcaParamsFromForm`, so a proposal is put in the form's units first. The previewed
 * request is then spread into the body, and the confirm rows are made of that body.
 */
import { BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  type BotSpotDcaAiStrategy,
  type BotSpotDcaCreateRequest,
  type BotSpotDcaPreview,
  type BotSpotDcaPreviewRequest,
  botSpotDcaAiStrategyQuery,
  botSpotDcaCreateMutation,
  botSpotDcaPreviewMutation,
} from '../core/api/botSpotDca';
import { botSpotDcaCreateConfig } from '../form/botConfirmRows';
import {
  type BotFormValues,
  botSchemaMake,
  botSpotDcaParamsFromForm,
  countFault,
  countOf,
  decimalOf,
  filled,
  isPositive,
  positiveFault,
  reinvestOrNull,
} from '../form/botForm';
import { botSpotDcaPreviewToOrders, getBotSpotDcaOrderTranslations } from '../form/botPreviewLines';
import { amountFault, type BotCreateKind, isManual } from './botCreateKind';

/** A bot may do without safety orders; one that has them needs their size, count and step. */
function botCreateSpotDcaSchema(isLoggedIn: boolean) {
  return botSchemaMake((values) => {
    // On the AI tab the sizes, steps and take profit come from the proposal, so the amount is the
    // one field to check.
    if (!isManual(values)) return { amount: amountFault(values, isLoggedIn) };
    const { initialOrder, maxSafetyOrders, priceSteps, safetyOrder, takeProfit } = values;
    // Either a typed size or a positive count turns on all three safety checks: a size of "10"
    // with no count is a fault of the count, while no size and a count of "0" pass.
    return {
      takeProfit: positiveFault(takeProfit),
      initialOrder: positiveFault(initialOrder),
      ...((safetyOrder || isPositive(maxSafetyOrders)) && {
        safetyOrder: positiveFault(safetyOrder),
        maxSafetyOrders: countFault(maxSafetyOrders),
        priceSteps: positiveFault(priceSteps),
      }),
    };
  });
}

/**
 * Ratios become percents as text: "0.015" turns into "1.5".
 */
const percentOf = (ratio: string | undefined) => decimalOf(ratio).times(100).toFixed();

/** A proposal in the form's units. Its orders have no size until it was asked with an amount. */
export function botSpotDcaStrategyValues(strategy: BotSpotDcaAiStrategy, hasSizes: boolean) {
  // An empty string stands for "no size yet", and `botSpotDcaPreviewParams` relies on it to hold
  // back its request.
  const size = (amount: string) => (hasSizes && isPositive(amount) ? amount : '');
  return {
    takeProfit: percentOf(strategy.takeProfit),
    priceSteps: percentOf(strategy.priceStep),
    maxSafetyOrders: String(strategy.safetyOrders),
    amountMultiplier: strategy.amountMultiplier,
    orderMultiplier: strategy.orderMultiplier,
    initialOrder: size(strategy.initialOrderAmount),
    safetyOrder: size(strategy.safetyOrderAmount),
  };
}

function botSpotDcaPreviewParams(
  values: BotFormValues,
  isAi: boolean,
  strategy?: BotSpotDcaAiStrategy,
): BotSpotDcaPreviewRequest | undefined {
  // The manual tab leaves it to the form's own conversion to decide whether the values make a
  // request.
  if (!isAi) return botSpotDcaParamsFromForm(values);
  const proposed = strategy && botSpotDcaStrategyValues(strategy, true);
  // A proposal whose safety order has no positive size gives no request, even when its other
  // figures are there.
  if (!values.market || !proposed?.safetyOrder) return undefined;
  // The form's start price, stop loss and stop execution are not passed here, so the preview of a
  // proposal does not reflect them. `orderMake` adds them to the body.
  return botSpotDcaParamsFromForm({ ...proposed, market: strategy?.market });
}

const DCA_FIELDS = [
  'takeProfit',
  'priceSteps',
  'maxSafetyOrders',
  'initialOrder',
  'safetyOrder',
  'stopExecution',
  'startPrice',
  'amountMultiplier',
  'orderMultiplier',
  'stopLoss',
] as const;

export const SPOT_DCA_CREATE: BotCreateKind<
  BotSpotDcaAiStrategy,
  BotSpotDcaPreviewRequest,
  BotSpotDcaPreview,
  BotSpotDcaCreateRequest
> = {
  type: BotType.SpotDca,
  marketFields: DCA_FIELDS,
  manualFields: DCA_FIELDS,
  sharedFields: ['startPrice', 'stopExecution', 'stopLoss'],
  schemaMake: botCreateSpotDcaSchema,
  strategyQuery: ({ amount, ...of }) => botSpotDcaAiStrategyQuery({ ...of, ...filled({ amount }) }),
  strategyValues: botSpotDcaStrategyValues,
  previewParams: botSpotDcaPreviewParams,
  previewSend: (request) => mutationExecute(botSpotDcaPreviewMutation(), request),
  previewLines: (preview, stockTicker, theme) =>
    botSpotDcaPreviewToOrders(preview, stockTicker, theme, getBotSpotDcaOrderTranslations()),
  // The amount shown and reported is the investment that the preview worked out, not the form's
  // `amount`, which the manual tab does not check.
  orderMake: ({ market, preview: { investmentAmount: amount }, request, values }) => {
    const { startPrice, stopExecution, stopLoss, strategyType } = values;
    const reinvest = reinvestOrNull(values);
    // The form's own limits come after the request. For a proposed bot this is the step that
    // brings them in.
    const body = {
      ...request,
      ...filled({ startPrice, stopExecution: countOf(stopExecution), stopLoss }),
      creationType: strategyType,
      reinvest,
    };
    const rows = botSpotDcaCreateConfig({ ...body, amount, market, reinvestMode: reinvest });
    return { amount, body, capture: {}, rows };
  },
  createSend: (body) => mutationExecute(botSpotDcaCreateMutation(), body),
};
