// What the exchange proposes for a form's values, and what a bot with them would do.
import { useWatch } from 'react-hook-form';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { BotRiskLevel } from '#/shared/api/core/enums/botEnums';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { toastErrorShow, useDebouncedValue } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BotProposal } from '../core/api/botCatalogue';
import { type BotForm, type BotFormValues, decimalOf, reinvestValues } from '../form/botForm';
import { TYPING_PAUSE } from '../form/botFormWatch';
import { reinvestChosen } from '../form/botReinvest';
import { useBotPreview } from '../form/useBotPreview';
import { botAmountFormat } from '../utils/botFormat';
import { type BotCreateKind, type BotPlan, isManual } from './botCreateKind';

/** `market` is that of the form's values, once it is known and bots can trade on it. */
export function useBotProposal<Strategy extends BotProposal, Request, Preview, Body>(
  kind: BotCreateKind<Strategy, Request, Preview, Body>,
  form: BotForm,
  market: MarketMeta | undefined,
) {
  const [marketName = '', strategyType, riskLevel, amount] = useWatch({
    control: form.control,
    name: ['market', 'strategyType', 'riskLevel', 'amount'],
  });
  const isAi = !isManual({ strategyType });

  // The key holds the market, the level and the amount: no proposal counts for other values.
  const strategyQueryOf = (values: BotFormValues) =>
    kind.strategyQuery({
      amount: values.amount,
      market: values.market ?? '',
      riskLevel: values.riskLevel ?? BotRiskLevel.Balanced,
    });
  const settledAmount = useDebouncedValue(amount, TYPING_PAUSE);
  const strategyQuery = useQuery(
    strategyQueryOf({ amount: settledAmount, market: marketName, riskLevel }),
    {
      enabled: market !== undefined,
      // Its figures stay on the screen while only the amount is another.
      placeholderData: (last) =>
        (last?.market === marketName && last.riskLevel === riskLevel ? last : undefined) as never,
    },
  );

  const preview = useBotPreview({
    // A proposal fills the manual fields by itself.
    fields: [...(isAi ? [] : kind.manualFields), 'amount', 'market', 'riskLevel', 'strategyType'],
    form,
    requestMake: (values) =>
      market && kind.previewParams(values, !isManual(values), queryGet(strategyQueryOf(values))),
    send: kind.previewSend,
    source: isAi ? strategyQuery.data : market?.market,
  });

  /** Asks anew for these very values; nothing when they make no bot, which the user is told. */
  const planMake = async (
    values: BotFormValues,
    market: MarketMeta,
  ): Promise<BotPlan<Strategy, Request, Preview> | undefined> => {
    const strategy = isManual(values) ? undefined : await queryEnsure(strategyQueryOf(values));
    const least = strategy?.minInvestmentAmount ?? 0;
    if (decimalOf(values.amount).lt(least)) {
      const value = botAmountFormat(least, market.moneyTicker);
      form.setError('amount', { message: t('bots.validation.amount.min', { value }) });
      return undefined;
    }
    const request = kind.previewParams(values, strategy !== undefined, strategy);
    if (!request) {
      toastErrorShow(t('bots.create.noPlan'));
      return undefined;
    }
    return {
      market,
      preview: await preview.ask(request),
      request,
      strategy,
      values: { ...values, ...reinvestValues(reinvestChosen(values, kind.type, strategy)) },
    };
  };

  return { planMake, preview, strategyQuery };
}
