// The bots that the exchange offers.
import type {
  BotDuration,
  BotReinvestType,
  BotRiskLevel,
  BotType,
} from '#/shared/api/core/enums/botEnums';
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { always } from '#/shared/other/core/always';

/** What every proposal tells besides its orders. */
export type BotProposal = {
  market: string;
  riskLevel: BotRiskLevel;
  duration?: BotDuration;
  /** Where there is none, the profit isn't reinvested. */
  reinvestMode?: BotReinvestType;
  /** What it would have made on the market's recent prices, as a ratio of a year. */
  apr?: string;
  /** In the money currency. */
  minInvestmentAmount?: string;
};

/** A proposal that is worth a look; the form gets the same one for its market and level. */
export type BotTemplate = BotProposal & { id: string; type: BotType; apr: string };

/** `apr` is that of the kind's best template. */
type BotTypeInfo = { type: BotType; apr: string };

/** The most promising first. */
export function botTemplatesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(botTemplatesQuery),
    queryFn: (context) =>
      httpReadRecords<BotTemplate>(context, '/bots/templates', [
        'id',
        'apr',
        'market',
        'riskLevel',
        'type',
      ]),
    refetchInterval: false,
  });
}

export function botTypesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(botTypesQuery),
    queryFn: (context) => httpReadRecords<BotTypeInfo>(context, '/bots/types', ['apr', 'type']),
    enabled: always,
  });
}
