// What tells the creation of a grid from that of a DCA bot. The flow itself is `useBotCreate`.

import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import { BotCreationType, type BotRiskLevel, type BotType } from '#/shared/api/core/enums/botEnums';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import type { Theme } from '#/shared/designSystem';
import type { BotProposal } from '../core/api/botCatalogue';
import type { BotConfirmRow } from '../form/botConfirmRows';
import {
  type BotFormField,
  type BotFormValues,
  type BotSchema,
  balanceFault,
  positiveFault,
} from '../form/botForm';

/** `request` is the one that `preview` answers; `strategy` is there on the AI tab alone. */
export type BotPlan<Strategy, Request, Preview> = {
  market: MarketMeta;
  preview: Preview;
  request: Request;
  strategy: Strategy | undefined;
  values: BotFormValues;
};

export type BotCreateKind<Strategy extends BotProposal, Request, Preview, Body> = {
  type: BotType;
  /** The settings that belong to one market, and those that "Clear all" empties. */
  marketFields: readonly BotFormField[];
  manualFields: readonly BotFormField[];
  /** Settings of the manual tab that a proposed bot takes as well. */
  sharedFields: readonly BotFormField[];
  schemaMake: (isLoggedIn: boolean) => BotSchema;
  strategyQuery: (of: {
    amount?: string;
    market: string;
    riskLevel: BotRiskLevel;
  }) => QueryConfig<Strategy>;
  /** The manual fields, filled in from a proposal. */
  strategyValues: (strategy: Strategy, isAi: boolean) => BotFormValues;
  previewParams: (values: BotFormValues, isAi: boolean, strategy?: Strategy) => Request | undefined;
  previewSend: (request: Request) => Promise<Preview>;
  previewLines: (preview: Preview, stockTicker: string, theme: Theme) => TradeChartOrderLine[];
  /** The rows are made of the body: what the user confirms is what is sent. */
  orderMake: (plan: BotPlan<Strategy, Request, Preview>) => {
    amount: string;
    body: Body;
    capture: object;
    rows: BotConfirmRow[];
  };
  createSend: (body: Body) => Promise<unknown>;
};

export const isManual = ({ strategyType }: BotFormValues) =>
  strategyType === BotCreationType.Manual;

/** A guest has no balance to fall short of. */
export function amountFault({ amount, market }: BotFormValues, isLoggedIn: boolean) {
  return (
    positiveFault(amount) ||
    (isLoggedIn && balanceFault(amount, market && marketMetaGuess(market).moneyTicker))
  );
}
