/*
 * Shows one closed position, found by the id in the route's params. The frame runs the query and
 * hands the loaded position to the content, which asks for the market separately and passes both
 * down to the table. The market may still be undefined while the rows are drawn, so tickers fall
 * back to a guess from the market's name, and that may come up empty too. Two more queries hang on
 * the position: its states, paged as the list is scrolled, and its funding sum, which waits for a
 * press. The share button and a screenshot run the same function.
 */
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { PositionSideBadge } from '#/features/trade/components/position/PositionSideBadge';
import { getRoe } from '#/features/trade/core/position/getRoe';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { OwnAmount, OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BadgeDefault,
  BadgeLoss,
  BadgeSimple,
  ButtonSecondary,
  ButtonSimple,
  colorFromChange,
  HistoryRowCopy,
  Loader,
  LoadFailed,
  modalIsAnyPresented,
  modalLazy,
  modalPresent,
  NestedFlashList,
  PageFooter,
  pageNextAsk,
  RADIUS,
  Row,
  RowSimple,
  SHADOW_S,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useScreenshotShare } from '#/shared/navigation/core/useScreenshotShare';
import { secondsToMilliseconds } from '#/shared/time/date';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { durationFormatExplicit } from '#/shared/time/durationFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import { HistoryDetailsDateRow } from '../components/historyDetailsRows';
import { historyAverageFormat, historyPriceFormat } from '../utils/historyMoneyFormat';
import { getPositionStatusColor } from './core/historyOrderStatus';
import { historyPositionPriceDelta } from './core/historyPositionPriceDelta';
import {
  type HistoryPosition,
  type HistoryPositionState,
  historyPositionFundingQuery,
  historyPositionQuery,
  historyPositionStateListQuery,
} from './core/historyPositions';
import { HistoryPositionStatus } from './core/historyTradingEnums';
import { HistoryDetailsMarketSection, HistoryRowSubtext } from './historyTradeDetails';

/**
 * The import sits in a callback, so loading this screen doesn't by itself load the modal. `then`
 * picks the named export, because the promise has to give the component and not the whole module.
 */
const SharePositionModal = modalLazy(() =>
  import('#/features/trade/components/position/SharePositionModal').then(
    (m) => m.SharePositionModal,
  ),
);

type PositionProps = { position: HistoryPosition };
type MarketProps = PositionProps & { market?: MarketMeta };

function HistoryPositionExitPriceRow({ market, position }: MarketProps) {
  // The change is exit less entry, and the percentage is taken of the entry: in at 200 and out at
  // 210 gives 10 and 5%. A short position with these prices shows the same plus, though it lost
  // money; the result is what tells gain from loss.
  const { percent, value } = historyPositionPriceDelta(position);
  // Guessed from the name even when `market` is there, so both averages in this row carry the same
  // ticker before and after the market query answers.
  const currency = marketMetaTryGuess(position.market)?.moneyTicker;
  const change = historyAverageFormat(value, market, { currency, sign: true });
  return (
    <HistoryRowSubtext
      subtext={
        position.basePrice && position.price
          ? `${change} (${formatPercent(percent, { sign: true })})`
          : FORMAT_MISSING
      }
      testID="HistoryPositionExitPrice"
      text={historyAverageFormat(position.price, market, { currency })}
      title={t('history.position.exitPrice')}
    />
  );
}

function HistoryPositionCloseTimeRow({ position }: PositionProps) {
  // Both moments are seconds, while the duration is formatted from milliseconds: opened at 1000
  // and closed at 4600 makes 3600 seconds, passed on as 3600000.
  const { closeTime, createTime } = position;
  return (
    <HistoryRowSubtext
      subtext={durationFormatExplicit(secondsToMilliseconds(closeTime - createTime), t)}
      text={dateFormatSeconds(closeTime, { unit: TimeUnit.Second })}
      title={t('history.position.closeDate')}
    />
  );
}

type FundingProps = PositionProps & { fundingTicker: string | undefined; label: string };

/** The sum of many payments, added up only for those who want to know it. */
function HistoryFuturesFundingRow({ fundingTicker, label, position }: FundingProps) {
  // The position's own life bounds the sum, from its opening to its closing. All four values go
  // into the query key, so each position has a sum of its own.
  const { closeTime: to, createTime: from, id, market } = position;
  // The query is built with `enabled: false`: drawing the row fetches nothing, and the press that
  // calls `refetch` is what starts it.
  const { data, error, isFetching, refetch } = useQuery(
    historyPositionFundingQuery({ from, id, market, to }),
  );
  // The order of the checks matters. A sum that is already known comes first, so it stays on the
  // screen while another press fetches it again. Comparing with undefined, and not testing for
  // truth, leaves any string that the server sent to be formatted.
  const value = () => {
    if (data !== undefined) {
      return (
        <Row.Text font="InterNumbers" testID="HistoryPositionFunding">
          <OwnAmount>{formatMoney(data, fundingTicker, { sign: true })}</OwnAmount>
        </Row.Text>
      );
    }
    // With an error and no sum the row goes back to the blue label instead of the loader, which
    // invites another press.
    if (isFetching && !error) return <Loader size={16} />;
    return <Row.Text color="accentBlue">{t('history.showFunding')}</Row.Text>;
  };
  // The whole row takes the press, also once the sum is shown. The promise is dropped because the
  // outcome reaches the row through `data` and `error`.
  return (
    <Row onPress={() => void refetch()} testID="HistoryPositionFundingShow">
      <Row.Item position="start">
        <Row.Title>{label}</Row.Title>
      </Row.Item>
      <Row.Item position="end">{value()}</Row.Item>
    </Row>
  );
}

function HistoryPositionDetailsTable({ market, position }: MarketProps) {
  const { amount, basePrice, createTime, fee, id, profit } = position;
  // The loaded market wins over the guess. `isFutures` is read from here too, so the funding row
  // can appear before the market query answers; when neither source knows the market, that row is
  // left out.
  const guess = market ?? marketMetaTryGuess(position.market);
  // The sign is off unless asked for: profit is shown with it, the fee without.
  const money = (value: string, sign = false) => formatMoney(value, guess?.moneyTicker, { sign });
  return (
    <Row.Container>
      <OwnAmountRow
        text={formatMoney(amount, guess?.stockTicker)}
        title={t('history.position.size')}
      />
      <RowSimple
        text={historyAverageFormat(basePrice, market, { currency: guess?.moneyTicker })}
        title={t('history.position.entryPrice')}
      />
      <HistoryPositionExitPriceRow market={market} position={position} />
      <OwnAmountRow
        testID="HistoryPositionProfit"
        text={money(profit, true)}
        title={t('history.position.profit')}
      />
      <OwnAmountRow
        testID="HistoryPositionFee"
        text={money(fee)}
        title={t('history.position.fees')}
      />
      {guess?.isFutures && (
        <HistoryFuturesFundingRow
          fundingTicker={guess.moneyTicker}
          label={t('history.position.funding')}
          position={position}
        />
      )}
      <HistoryDetailsDateRow seconds={createTime} title={t('history.position.openDate')} />
      <HistoryPositionCloseTimeRow position={position} />
      <HistoryRowCopy text={id} title={t('history.record.id')} />
    </Row.Container>
  );
}

type StateProps = { market: MarketMeta | undefined; state: HistoryPositionState };

function HistoryPositionStateCell({ market, state }: StateProps) {
  // `OwnAmount` hides an amount drawn as an element of its own. The profit and the fee are plain
  // strings here, the fee even inside a translated sentence, so they go through `maybeHide`
  // instead. The price of the deal is left readable, as it tells nothing about the user's balance.
  const { maybeHide } = useBalanceHidden();
  // `profit` is null for a state without a realized part, and its line is then left out. The check
  // is against null, so a profit of "0" still gets its line.
  const { amount, createdAt, fee, price, profit, type } = state;
  return (
    <Row>
      <Row.TextBlock
        subTitle={dateFormatSeconds(createdAt, { unit: TimeUnit.Second })}
        title={t(`history.position.state.${type}`)}
      />
      <Row.Item position="end" style={styles.column}>
        <Row.Text adjustsFontSizeToFit numberOfLines={1}>
          <OwnAmount>{formatMoney(amount, market?.stockTicker)}</OwnAmount>
          {` · ${historyPriceFormat(price, market?.moneyTicker)}`}
        </Row.Text>
        {profit !== null && (
          <Text style={styles.atEnd} variant="body-s">
            {maybeHide(formatMoney(profit, market?.moneyTicker, { sign: true }))}
          </Text>
        )}
        <Text style={styles.atEnd} variant="body-s">
          {t('history.position.state.fee', {
            amount: maybeHide(formatMoney(fee, market?.moneyTicker)),
          })}
        </Text>
      </Row.Item>
    </Row>
  );
}

function HistoryPositionStateList({ position: { id, market } }: PositionProps) {
  // The market is worked out once for the list, since all the states belong to one position.
  const meta = marketMetaTryGuess(market);
  const states = useQueryInfinite(historyPositionStateListQuery({ id }), { select: pagesFlat });
  // The failure takes the place of the list only when nothing was loaded. If a later page fails,
  // the states that are already there stay, and the footer gets the query to show how it stands.
  if (states.isError && !states.data) {
    return <LoadFailed onRetry={states.refetch} title={t('history.failed')} />;
  }
  // An empty list means two things: the loader stands in while the first page is pending, and
  // nothing is drawn once the answer turns out to hold no states.
  return (
    <NestedFlashList
      data={states.data}
      index={0}
      keyExtractor={(state) => state.id}
      ListEmptyComponent={
        states.isPending ? <Loader size={32} style={{ alignSelf: 'center' }} /> : null
      }
      ListFooterComponent={<PageFooter list={states} />}
      onEndReached={() => pageNextAsk(states)}
      renderItem={({ item }) => <HistoryPositionStateCell market={meta} state={item} />}
    />
  );
}

function HistoryPositionDetailsContent({ position }: PositionProps) {
  // `sheet` depends on the theme and has to go through the hook; `styles` below is fixed and can
  // be used directly.
  const cards = useStyles(sheet);
  const { data: market } = useMarketMeta(position.market);
  const { basePrice, margin, price, result, side, status } = position;
  // The result is the headline, so its currency is guessed until the market is loaded.
  const money = market?.moneyTicker ?? marketMetaTryGuess(position.market)?.moneyTicker;

  const share = () => {
    // The button is disabled without a market, but a screenshot can come at any moment, so the
    // check has to be here as well. The second condition keeps a screenshot taken over an open
    // modal, the share modal included, from presenting another one.
    if (!market || modalIsAnyPresented()) return;
    // Return and profit are both taken from `result`, which includes fees and funding. The shared
    // figure therefore matches the headline and can differ from the profit row in the table.
    const roe = getRoe({ margin, pnl: result });
    // `price` is the average price of going out, not a current one, and `isClosed` tells the modal
    // so.
    const figures = {
      entryPrice: basePrice,
      isClosed: true,
      market,
      pnl: result,
      price,
      roe,
      side,
    };
    void modalPresent(SharePositionModal, figures);
  };
  useScreenshotShare(share);

  return (
    <>
      <HistoryDetailsMarketSection market={market}>
        <PositionSideBadge side={side} />
      </HistoryDetailsMarketSection>
      <View style={cards.amount}>
        <BadgeSimple
          Badge={status === HistoryPositionStatus.Liquidation ? BadgeLoss : BadgeDefault}
          text={t(`history.position.status.${status}`)}
        />
        <Text
          color={colorFromChange(Number(result))}
          style={styles.centred}
          testID="HistoryPositionResult"
          variant="h2"
        >
          <OwnAmount>{formatMoney(result, money, { sign: true })}</OwnAmount>
        </Text>
        <Text color={getPositionStatusColor(status)} style={styles.centred} variant="body-s">
          {t('history.position.result')}
        </Text>
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={!market}
          onPress={share}
          size="s"
          testID="Share"
          text={t('position.details.share')}
        />
      </View>
      <HistoryPositionDetailsTable market={market} position={position} />
      <View>
        <Text.Heading variant="h4">{t('history.position.states')}</Text.Heading>
        <HistoryPositionStateList position={position} />
      </View>
    </>
  );
}

/** One closed position: what it brought, what it cost and how it went. */
export function HistoryPositionDetailsScreen() {
  const { name, params } = useRoute<'HistoryPositionDetails'>();
  // The keys are put together at run time, so a search for a full key won't find its use here;
  // renaming one in the translations has to be matched by the endings below.
  const text = (key: string) => t(`screen.historyDetails.collateralPosition.${key}`);
  // The child is a function of the loaded position, which lets the content and its hooks take a
  // position as given. Waiting, signing in and a missing record are left to the frame, with the
  // texts passed here.
  return (
    <HistoryDetailsFrame
      name={name}
      query={historyPositionQuery({ id: params.id })}
      supportType={SupportTransactionType.Position}
      texts={{
        authText: text('state.auth.text'),
        authTitle: text('state.auth.title'),
        notFoundText: text('state.notFound.text'),
        notFoundTitle: text('state.notFound.title'),
        title: text('title'),
      }}
    >
      {(position) => <HistoryPositionDetailsContent position={position} />}
    </HistoryDetailsFrame>
  );
}

const styles = Styles.create({
  column: { flexDirection: 'column' },
  atEnd: { textAlign: 'right' },
  centred: { textAlign: 'center' },
});

const sheet = Styles.create(({ theme }) => ({
  amount: {
    ...SHADOW_S,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.s,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.xl,
  },
}));
