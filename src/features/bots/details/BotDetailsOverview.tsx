/*
 * Lays out the overview of one bot as a scrolling page: alerts first, then total profit, actions,
 * a table of figures, the profit chart and the parameters. Everything is read from the one `bot`
 * that is passed in, except that the chart gets an id and a ticker and loads its own points.
 * Whether the bot is stopped decides much of the page: a stopped bot loses the delisting alert,
 * the actions and the figures that describe funds still at work.
 */
import { View } from 'react-native';
import { BotType, BotWarningAction, BotWarningType } from '#/shared/api/core/enums/botEnums';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  AlertAccent,
  AlertWarning,
  BaseScrollView,
  ButtonSimple,
  HTable,
  SPACE,
  Styles,
  Text,
  useInsets,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { RunningTime } from '#/shared/time/RunningTime';
import { BotDelistAlert } from '../components/BotMarketItem';
import { BotProfit } from '../components/botFigures';
import { BotInfoHTableCell, BotInfoLabel } from '../components/botInfo';
import { type BotDetails, type BotWarning, botIsStopped } from '../core/bot';
import { botAmountFormat, botMoneyFormat } from '../utils/botFormat';
import { BotDetailsOverviewChart } from './BotDetailsOverviewChart';
import { BotDetailsOverviewParameters } from './BotDetailsOverviewParameters';
import { BotDetailsActions } from './botActions';

/**
 * Gives back a bare list of alerts, or undefined when the bot has no `warnings`, so in that case
 * the page gets neither an element nor a gap.
 */
function BotWarningsAlert({ id, type, warnings }: Pick<BotDetails, 'id' | 'type' | 'warnings'>) {
  const navigation = useNavigation();
  // A hidden feature takes away the buttons alone. The warning texts are still shown.
  const isHidden = featureIsHidden(useAppFeatures().tradingBot);
  // Only `ManualBuy` leads to the buying screen. Any other action, a missing one included, falls
  // through to the edit form.
  const remedyOf = ({ action }: BotWarning) =>
    action === BotWarningAction.ManualBuy
      ? {
          onPress: () => navigation.navigate('BotSpotDcaManuallyBuy', { id }),
          testID: 'BotWarningsAlertManualBuy',
          text: t('bots.main.alert.warning.manualBuy'),
        }
      : {
          onPress: () => navigation.navigate('BotEdit', { id, type }),
          testID: 'BotWarningsAlertEdit',
          text: t('bots.main.alert.warning.button'),
        };
  return warnings?.map((warning) => {
    const isInfo = warning.type === BotWarningType.Info;
    // Types other than `Info` and `Warning` are dropped without a trace, so a type added to the
    // enum stays unseen until it is handled here.
    if (!isInfo && warning.type !== BotWarningType.Warning) return null;
    // The name has a capital because JSX would take a lowercase one for a built-in element.
    // `Alert.Text` and `Alert.Button` below then come from the same kind of alert as the box
    // around them.
    const Alert = isInfo ? AlertAccent : AlertWarning;
    return (
      <Alert key={warning.text}>
        <Alert.Text>{warning.text}</Alert.Text>
        {!isInfo && !isHidden && (
          <Alert.ButtonContainer>
            <ButtonSimple Button={Alert.Button} {...remedyOf(warning)} />
          </Alert.ButtonContainer>
        )}
      </Alert>
    );
  });
}

/**
 * A figure without a reading loses its cell instead of showing a blank one; invested amount and
 * running time are there for every bot. Counts are compared with null, not tested for truth, so 0
 * completed cycles still gets a cell. With 2 of 5 safety orders filled, the last cell reads "2 /
 * 5".
 */
function Figures({ bot }: { bot: BotDetails }) {
  const { holdings, moneyTicker, stockTicker } = bot;
  const isFunded = !botIsStopped(bot);
  const { maybeHide } = useBalanceHidden();
  // Amounts of the user's money and coins pass through `maybeHide` here and in `stock`. Counts,
  // running time and the average price do not, so they stay readable while balances are hidden.
  // Only realized profit asks for a sign.
  const money = (amount: string | undefined, sign = false) =>
    maybeHide(botMoneyFormat(amount, moneyTicker, { sign }));
  const stock = (amount: string) => maybeHide(botAmountFormat(amount, stockTicker));
  return (
    <HTable>
      <BotInfoHTableCell
        text={t('bots.figure.invested')}
        type="detailsInvested"
        value={money(bot.investedAmount)}
      />
      {isFunded && bot.value && (
        <BotInfoHTableCell
          text={t('bots.figure.value')}
          type="detailsValue"
          value={money(bot.value.amount)}
        />
      )}
      {bot.realizedProfit && (
        <BotInfoHTableCell
          text={t('bots.figure.realizedProfit')}
          type="detailsRealizedProfit"
          value={money(bot.realizedProfit, true)}
        />
      )}
      <BotInfoHTableCell
        text={t('bots.figure.runningTime')}
        type="detailsRunningTime"
        value={<RunningTime end={bot.stoppedAt} start={bot.createdAt} />}
      />
      {bot.completedCycles != null && (
        <BotInfoHTableCell
          text={t('bots.figure.completedCycles')}
          type="detailsCompletedCycles"
          value={formatNumber(bot.completedCycles)}
        />
      )}
      {isFunded && holdings && (
        <BotInfoHTableCell
          text={t('bots.figure.holdings')}
          type="detailsHoldings"
          value={`${stock(holdings.stock)} + ${money(holdings.money)}`}
        />
      )}
      {isFunded && bot.type === BotType.SpotDca && (
        <>
          {bot.averagePrice !== undefined && (
            <BotInfoHTableCell
              text={t('bots.figure.averagePrice')}
              type="detailsAveragePrice"
              value={botAmountFormat(bot.averagePrice, moneyTicker)}
            />
          )}
          {bot.filledSafetyOrders != null && (
            <BotInfoHTableCell
              text={t('bots.figure.filledSafetyOrders')}
              type="detailsSafetyOrders"
              value={`${formatNumber(bot.filledSafetyOrders)} / ${bot.parameters.maxSafetyOrders}`}
            />
          )}
        </>
      )}
    </HTable>
  );
}

export function BotDetailsOverview({ bot }: { bot: BotDetails }) {
  const { bottom, left, right } = useInsets();
  // The top inset is left out; the content has its own `paddingTop`. The two styles set different
  // sides, so their order in the array does not matter.
  const edges = { paddingBottom: bottom, paddingLeft: left, paddingRight: right };
  const { id, moneyTicker, type } = bot;
  // Guards the delisting alert and the actions. `Figures` makes the same test for itself, so a
  // change in what counts as funded has to reach both.
  const isFunded = !botIsStopped(bot);
  return (
    <BaseScrollView contentContainerStyle={[styles.content, edges]} withRefresh>
      {isFunded && <BotDelistAlert market={bot.market} />}
      <BotWarningsAlert id={id} type={type} warnings={bot.warnings} />
      <View style={styles.profit}>
        <BotInfoLabel type="detailsTotalProfit">
          <Text>{t('bots.figure.totalProfit')}</Text>
        </BotInfoLabel>
        <BotProfit
          amount={bot.totalProfit}
          font="InterSemiBold"
          ratio={bot.totalProfitPercent}
          testID="BotTotalProfit"
          ticker={moneyTicker}
          variant="h2"
        />
      </View>
      {isFunded && <BotDetailsActions bot={bot} />}
      <Figures bot={bot} />
      <BotDetailsOverviewChart id={id} ticker={moneyTicker} />
      <BotDetailsOverviewParameters bot={bot} />
    </BaseScrollView>
  );
}

/**
 * `gap` spaces the sections, so one that renders nothing leaves no hole, which separate margins
 * would not ensure. `flex-start` keeps the profit label and amount at their own width.
 */
const styles = Styles.create({
  content: { gap: SPACE.xl, paddingTop: SPACE.s },
  profit: { alignItems: 'flex-start', gap: SPACE.xs },
});
