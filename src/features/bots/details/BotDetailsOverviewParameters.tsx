/*
 * Lists a bot's settings as titled rows, followed by its dates and its id. Each kind of bot has a
 * function that turns its parameters into name, topic and text; the component picks one by
 * `bot.type`, adds the reinvest row and draws them all alike. Absent values travel through as they
 * are and become the "not set" text only where the rows are drawn.
 */
import { View } from 'react-native';
import { BotReinvestType, BotType } from '#/shared/api/core/enums/botEnums';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { HistoryRowCopy, RowSimple, Text } from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { BotInfoRow } from '../components/botInfo';
import type { BotDetails, BotSpotDcaDetails, BotSpotGridDetails } from '../core/bot';
import { botAmountFormat } from '../utils/botFormat';

/** `name` picks the title and `topic` the explanation. One without a text is not set. */
type Parameter = [name: string, topic: string, text: string | null | undefined];

/**
 * Each text here is a price or a count, not a sum the user put in, so unlike `dcaParameters` this
 * takes no `maybeHide`.
 */
function gridParameters({ moneyTicker, parameters }: BotSpotGridDetails): Parameter[] {
  const { maxPrice, minPrice, ordersQuantity, startPrice, stopLoss, takeProfit } = parameters;
  // An absent value is passed on without formatting. It reaches the row as falsy and is shown
  // there as not set.
  const price = (value?: string | null) => value && botAmountFormat(value, moneyTicker);
  return [
    ['minPrice', 'detailsPriceRange', botAmountFormat(minPrice, moneyTicker)],
    ['maxPrice', 'detailsPriceRange', botAmountFormat(maxPrice, moneyTicker)],
    ['ordersQuantity', 'detailsOrdersQuantity', formatNumber(ordersQuantity)],
    ['startPrice', 'detailsStartPrice', price(startPrice)],
    ['takeProfit', 'detailsGridTakeProfit', price(takeProfit)],
    ['stopLoss', 'detailsGridStopLoss', price(stopLoss)],
  ];
}

/**
 * The sizes of the initial and safety orders tell how much the user has invested, so these two go
 * through `maybeHide`; prices, percents and multipliers do not.
 */
function dcaParameters(
  { moneyTicker, parameters: given }: BotSpotDcaDetails,
  maybeHide: (text: string) => string,
): Parameter[] {
  const money = (value?: string | null) => value && botAmountFormat(value, moneyTicker);
  const percent = (value: string) => formatPercent(value, { exact: true });
  // These four rows make sense only for a bot with safety orders. They are built in any case, but
  // join the list below only if `maxSafetyOrders` is above 0.
  const safety: Parameter[] = [
    [
      'safetyOrder',
      'detailsSafetyOrders',
      maybeHide(botAmountFormat(given.safetyOrder, moneyTicker)),
    ],
    ['priceSteps', 'detailsPriceSteps', percent(given.priceSteps)],
    ['amountMultiplier', 'detailsAmountMultiplier', `${formatNumber(given.amountMultiplier)}x`],
    ['orderMultiplier', 'detailsOrderMultiplier', `${formatNumber(given.orderMultiplier)}x`],
  ];
  // The order here is the order on screen. With `maxSafetyOrders` at 0 the list has 6 rows, and
  // with 3 it has 10. A stop loss gets its minus here, since the form of the value alone does not
  // show that it is a loss; an absent one stays absent and gets no lone minus.
  return [
    [
      'initialOrder',
      'detailsInitialOrder',
      maybeHide(botAmountFormat(given.initialOrder, moneyTicker)),
    ],
    ['maxSafetyOrders', 'detailsSafetyOrders', formatNumber(given.maxSafetyOrders)],
    ...(given.maxSafetyOrders > 0 ? safety : []),
    ['startPrice', 'detailsStartPrice', money(given.startPrice)],
    ['takeProfit', 'detailsDcaTakeProfit', percent(given.takeProfit)],
    ['stopLoss', 'detailsDcaStopLoss', given.stopLoss && `-${percent(given.stopLoss)}`],
    ['numberCycles', 'detailsNumberCycles', given.stopExecution?.toString()],
  ];
}

export function BotDetailsOverviewParameters({ bot }: { bot: BotDetails }) {
  const { maybeHide } = useBalanceHidden();
  const { createdAt, id, reinvest, stoppedAt } = bot;
  // The direction wins, and the distribution counts only without one. Whichever is taken becomes
  // part of the same translation key, so the values of both need a title under `increasingModal`.
  const option = reinvest?.direction || reinvest?.distribution;
  // Without a reinvest setting the mode reads as `Off`, so this row names a mode where others
  // would say "not set".
  const mode = t(`bots.spotGrid.reinvestModal.${reinvest?.mode ?? BotReinvestType.Off}.title`);
  // The names also serve as React keys, so they must stay unique across the kind's own rows and
  // the reinvest row.
  const parameters: Parameter[] = [
    ...(bot.type === BotType.SpotGrid ? gridParameters(bot) : dcaParameters(bot, maybeHide)),
    [
      'reinvestMode',
      'detailsReinvest',
      option ? `${mode}, ${t(`bots.spotGrid.increasingModal.${option}.title`)}` : mode,
    ],
  ];
  return (
    <View testID="BotParameters">
      <Text variant="h4">{t('bots.details.parametersTitle')}</Text>
      {parameters.map(([name, topic, text]) => (
        <BotInfoRow
          key={name}
          text={text || t('bots.details.notSet')}
          title={t(`bots.details.overview.parameters.${name}`)}
          type={topic}
        />
      ))}
      <RowSimple text={dateFormatSeconds(createdAt)} title={t('bots.figure.createdAt')} />
      {stoppedAt ? (
        <RowSimple text={dateFormatSeconds(stoppedAt)} title={t('bots.figure.stoppedAt')} />
      ) : null}
      <HistoryRowCopy text={id} title={t('bots.figure.id')} />
    </View>
  );
}
