/*
 * Supplies the grid side of the creation flow: checks, preview request, chart lines and the final
 * order. The range and the number of orders come from the form on the manual tab and from the
 * proposal on the AI tab, while the amount is the form's on both. The same request type serves
 * preview and creation, and creation adds the reinvestment and the creation type to it.
 */
import { BotDirectionType, BotType } from '#/shared/api/core/enums/botEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  type BotSpotGridAiStrategy,
  type BotSpotGridPreview,
  type BotSpotGridRequest,
  botSpotGridAiStrategyQuery,
  botSpotGridCreateMutation,
  botSpotGridPreviewMutation,
} from '../core/api/botSpotGrid';
import { botSpotGridCreateConfig } from '../form/botConfirmRows';
import {
  type BotFormValues,
  botSchemaMake,
  countFault,
  filled,
  isWhole,
  rangeFaults,
  rangeIsValid,
  reinvestOrNull,
} from '../form/botForm';
import {
  botSpotGridPreviewToOrders,
  getBotSpotGridOrderTranslations,
} from '../form/botPreviewLines';
import { amountFault, type BotCreateKind, isManual } from './botCreateKind';

function botCreateSpotGridSchema(isLoggedIn: boolean) {
  // The amount is checked on both tabs. The range and the count are checked on the manual tab
  // alone, since a proposal brings its own.
  return botSchemaMake((values) => ({
    ...(isManual(values) && {
      ...rangeFaults(values),
      ordersQuantity: countFault(values.ordersQuantity),
    }),
    amount: amountFault(values, isLoggedIn),
  }));
}

/**
 * Used twice: in the manual preview, and in the final body on both tabs.
 */
function gridGuards({ startPrice, stopLoss, takeProfit }: BotFormValues) {
  return filled({ startPrice, stopLoss, takeProfit });
}

function botSpotGridPreviewParams(
  values: BotFormValues,
  isAi: boolean,
  strategy?: BotSpotGridAiStrategy,
): BotSpotGridRequest | undefined {
  const { amount, market } = values;
  // The empty object lets the AI tab get here before its proposal has arrived: all three figures
  // are then undefined, and the next line gives no request.
  const { maxPrice, minPrice, ordersQuantity } = (isAi ? strategy : values) ?? {};
  if (!amount || !market || !maxPrice || !minPrice || !ordersQuantity) return undefined;
  const request = { amount, market, maxPrice, minPrice, ordersQuantity, type: BotType.SpotGrid };
  // A proposed grid is previewed without the form's start price, stop loss and take profit;
  // `orderMake` adds them later.
  if (isAi) return request;
  // The preview also runs on values that the schema has not passed, so a count that is not whole
  // or an invalid range must stop here.
  const isReady = isWhole(values.ordersQuantity) && rangeIsValid(values);
  return isReady ? { ...request, ...gridGuards(values) } : undefined;
}

const GRID_FIELDS = [
  'minPrice',
  'maxPrice',
  'ordersQuantity',
  'startPrice',
  'stopLoss',
  'takeProfit',
] as const;

export const SPOT_GRID_CREATE: BotCreateKind<
  BotSpotGridAiStrategy,
  BotSpotGridRequest,
  BotSpotGridPreview,
  BotSpotGridRequest
> = {
  type: BotType.SpotGrid,
  marketFields: GRID_FIELDS,
  manualFields: [...GRID_FIELDS, 'amount'],
  sharedFields: ['startPrice', 'stopLoss', 'takeProfit'],
  schemaMake: botCreateSpotGridSchema,
  // The amount is dropped: a grid proposal is asked for by market and risk level alone.
  strategyQuery: ({ market, riskLevel }) => botSpotGridAiStrategyQuery({ market, riskLevel }),
  // The count arrives as a number, but the form's field holds text.
  strategyValues: ({ maxPrice, minPrice, ordersQuantity }) => ({
    minPrice,
    maxPrice,
    ordersQuantity: String(ordersQuantity),
  }),
  previewParams: botSpotGridPreviewParams,
  previewSend: (request) => mutationExecute(botSpotGridPreviewMutation(), request),
  previewLines: (preview, stockTicker, theme) =>
    botSpotGridPreviewToOrders(preview, stockTicker, theme, getBotSpotGridOrderTranslations()),
  orderMake: ({ market, request, strategy, values }) => {
    // A proposed grid grows at both ends.
    const directionType =
      strategy && values.directionType ? BotDirectionType.Both : values.directionType;
    // The replaced direction matters to the reinvestment alone; the body gets no direction of its
    // own here.
    const reinvest = reinvestOrNull({ ...values, directionType });
    // On the manual tab the guards are in the request already and the same values are written
    // again. On the AI tab they enter here.
    const body = { ...request, ...gridGuards(values), creationType: values.strategyType, reinvest };
    const orders = body.ordersQuantity;
    return {
      amount: body.amount,
      body,
      capture: { distribution: values.distributionType || undefined, gridQuantity: orders },
      rows: botSpotGridCreateConfig({
        ...body,
        aIStrategy: strategy,
        market,
        orders,
        reinvestMode: reinvest,
      }),
    };
  },
  createSend: (body) => mutationExecute(botSpotGridCreateMutation(), body),
};
