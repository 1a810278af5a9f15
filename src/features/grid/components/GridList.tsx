/*
 * Shows the user's grids on one market from a live query, and lets the user open or cancel them.
 * Opening a grid first loads its orders, and goes to the details only if the answer isn't "no open
 * orders"; a grid found empty is cancelled in the background instead. Cancelling by hand goes
 * through one modal, which serves a single grid or the whole market depending on its payload.
 * Neither path edits the list here: a successful cancel mutation takes the grids out of the cached
 * list, and the query renders what is left.
 */
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeOrderCellFrame } from '#/features/trade/components/openOrder/TradeOrderCellFrame';
import { TradeOrderTableCell } from '#/features/trade/components/openOrder/TradeOrderTableCell';
import { TradeSignInOffer } from '#/features/trade/components/openOrder/TradeSignInOffer';
import {
  TradeOrderBadgeContainer,
  TradeOrderBadgeMode,
  TradeOrderBadgeSide,
} from '#/features/trade/components/openOrder/tradeOrderBadges';
import { useLastDeal } from '#/features/trade/core/deals/useLastDeal';
import { formatMarketValue } from '#/features/trade/core/openOrder/formatMarketValue';
import { tradeSideExtendedFromParts } from '#/features/trade/core/position/TradeSideExtended';
import { useAction } from '#/shared/action/useAction';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  ButtonDelete,
  ButtonPlainLink,
  ButtonSecondary,
  ButtonSimple,
  HTable,
  Loader,
  LoadFailed,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  toastErrorShow,
  toastSuccessShow,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { gridCancelMutation, gridListQuery, gridOrderListQuery } from '../core/gridApi';
import type { GridListEntry } from '../core/gridModel';

type GridOfMarket = { grid: GridListEntry; market: MarketMeta };

/** The user's grids on a market. */
export function GridList({ market }: { market: MarketMeta }) {
  const isLoggedIn = useIsLoggedIn();
  // Both hooks run before any branch, for guests too, because React needs the same hooks in the
  // same order on each render.
  const { data: grids, isError, refetch } = useQueryRealtime(gridListQuery(market));

  // The order of these checks matters. A guest gets the sign-in offer whatever the query says, and
  // an error is tested before missing data, since a failed first load has no data either and would
  // otherwise show the loader with no way to retry.
  const body = () => {
    if (!isLoggedIn) return <TradeSignInOffer title={t('grid.list.guest')} />;
    if (isError) return <LoadFailed onRetry={refetch} title={t('grid.list.failed')} />;
    if (!grids) return <Loader size={24} style={styles.loader} />;
    // Only a loaded list can be called empty; before that `grids` is undefined and the loader
    // stands in its place.
    if (grids.length === 0) {
      const title = t('grid.list.empty', { market: formatMarket(market.market) });
      return <ResultSimple title={title} />;
    }
    // The id as key keeps an item's state, such as a pending details action, with its grid when a
    // newly placed one is put in front of the others.
    return grids.map((grid) => <GridListItem grid={grid} key={grid.externalId} market={market} />);
  };
  return (
    <View testID="GridList">
      <View style={styles.header}>
        <Text variant="h4">{t('grid.list.title')}</Text>
        {!isError && grids && grids.length > 1 && (
          <ButtonSimple
            Button={ButtonPlainLink}
            onPress={() => modalPresent(GridCancelModal, { market })}
            size="s"
            testID="GridCancelAll"
            text={t('grid.list.cancelAll')}
          />
        )}
      </View>
      {body()}
    </View>
  );
}

/**
 * Names one grid for the cancel call. The id must be there, because a payload without `extGridId`
 * means every grid of a market. `onlyEmpty` separates the silent clean-up (true) from a cancel
 * that the user confirmed (false).
 */
function cancelPayload({ externalId, marketType, smartGrid }: GridListEntry, onlyEmpty: boolean) {
  return { extGridId: externalId, marketType, onlyEmpty, smartGrid };
}

function GridListItem({ grid, market }: GridOfMarket) {
  const navigation = useNavigation();
  // The action resolves to whether the details should open, and `onDone` below acts on that
  // answer.
  const handleDetails = useAction(
    async () => {
      // The orders are asked for by the market's name on the trade socket, as that query also
      // listens there; `market.market` is the name for HTTP calls.
      const query = gridOrderListQuery({ gridId: grid.externalId, market: market.tradeMarketName });
      // After a failed load the error is shown and `orders` becomes undefined. That is not null,
      // so the details still open; only a definite answer without orders stops them.
      const orders = await queryEnsure(query).catch((error: unknown) => {
        apiErrorShowToast(error);
      });
      if (orders !== null) return true;
      // Not awaited, and a failure is dropped, since the user didn't ask for this cancel.
      // `onlyEmpty` limits it to a grid without open orders, in case that has changed since the
      // load.
      mutationExecute(gridCancelMutation(market), cancelPayload(grid, true)).catch(noop);
      toastErrorShow(t('grid.list.item.toast.empty'));
      return false;
    },
    {
      leadsTo: 'GridDetails',
      // `void` discards the value of the expression, so that the callback returns nothing whether
      // or not it navigates.
      onDone: (isRunning) => void (isRunning && navigation.navigate('GridDetails', grid)),
    },
  );
  // Both bounds are prices, so they are formatted on the money side, while the amount further down
  // uses the stock side and shows its ticker.
  const price = (value: string) => formatMarketValue(value, { market, side: 'money' });
  return (
    <TradeOrderCellFrame testID={`Grid-${grid.externalId}`}>
      <GridHeading grid={grid} market={market} />
      <HTable columns={3}>
        <TradeOrderTableCell
          label={t('grid.form.lowerPrice.label')}
          value={price(grid.lowerPrice)}
        />
        <TradeOrderTableCell
          label={t('grid.form.upperPrice.label')}
          value={price(grid.upperPrice)}
        />
        <HTable.Cell>
          <HTable.Label>{t('grid.field.lastPrice')}</HTable.Label>
          <LastPriceCell market={market} />
        </HTable.Cell>
        <TradeOrderTableCell
          isMaskable
          label={t('grid.form.amount.label')}
          value={formatMarketValue(grid.amount, { market, side: 'stock', withTicker: true })}
        />
        <TradeOrderTableCell
          label={t('grid.field.open')}
          value={t('grid.field.openOf', { open: grid.openCount, size: grid.gridSize })}
        />
      </HTable>
      <View style={styles.buttons}>
        <ButtonSimple
          Button={ButtonSecondary}
          loading={handleDetails.isPending}
          onPress={handleDetails.run}
          size="s"
          style={styles.button}
          testID="GridDetailsOpen"
          text={t('grid.list.item.details')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => modalPresent(GridCancelModal, { grid, market })}
          size="s"
          style={styles.button}
          testID="GridCancel"
          text={t('trade.openOrders.field.cancel')}
        />
      </View>
    </TradeOrderCellFrame>
  );
}

/** The side and mode of a grid, and when it was placed. */
export function GridHeading({ grid, market }: GridOfMarket) {
  return (
    <View style={styles.heading}>
      <TradeOrderBadgeContainer>
        {grid.side && <TradeOrderBadgeSide side={tradeSideExtendedFromParts(grid)} />}
        {grid.marketType && (
          <TradeOrderBadgeMode mode={marketIntoTradeMode(market, grid.marketType)} />
        )}
      </TradeOrderBadgeContainer>
      <Text color="textHint" variant="body-s">
        {dateFormatSeconds(grid.createdAt)}
      </Text>
    </View>
  );
}

/**
 * The hook sits in a component of its own so that a new last price renders this cell again and not
 * the whole item. Until there is a deal, the formatter is given undefined.
 */
function LastPriceCell({ market }: { market: MarketMeta }) {
  const deal = useLastDeal(market.tradeMarketName);
  return <HTable.Value>{formatMarketValue(deal?.price, { market, side: 'money' })}</HTable.Value>;
}

/** Asks before a grid is cancelled; without one, all of the market. */
function GridCancelModal({
  onReject,
  onResolve,
  payload: { grid, market },
}: ModalProps<{ grid?: GridListEntry; market: MarketMeta }>) {
  // Picks the texts as well as the wording of the result: with a grid the title comes from
  // `grid.cancel.one.title`, without one from `grid.cancel.all.title`.
  const scope = grid ? 'one' : 'all';
  const cancel = async () => {
    // Leaving out the id is what widens the cancel to all grids of the market, so the two payloads
    // must not be mixed up.
    const payload = grid ? cancelPayload(grid, false) : { market: market.market };
    // Awaited so that the success toast comes only after the server has agreed. A rejection skips
    // the toast and passes on to `ModalConfirm`.
    await mutationExecute(gridCancelMutation(market), payload);
    toastSuccessShow(t(`grid.cancel.${scope}.done`));
  };
  return (
    <ModalConfirm
      action={{
        whereToLook: t('grid.cancel.unknown'),
        // Wrapped so that nothing `onDone` may be called with ends up as the result of the modal.
        onDone: () => onResolve(),
      }}
      Button={ButtonDelete}
      closeText={t('grid.cancel.keep')}
      confirmTestID="GridCancelConfirm"
      confirmText={t(`grid.cancel.${scope}.action`)}
      onClose={onReject}
      onConfirm={cancel}
      testID="GridCancelModal"
      text={t('grid.cancel.text')}
      title={t(`grid.cancel.${scope}.title`, { market: formatMarket(market.market) })}
    />
  );
}

/**
 * `as const` keeps the literal types; as plain strings, values like 'row' would not fit the style
 * types once spread below.
 */
const row = {
  alignItems: 'center',
  flexDirection: 'row',
  justifyContent: 'space-between',
} as const;

const styles = Styles.create({
  header: { ...row, minHeight: 40 },
  heading: { ...row, gap: SPACE.s },
  loader: { alignSelf: 'center', marginVertical: 32 },
  buttons: { flexDirection: 'row', gap: SPACE.s },
  button: { flex: 1 },
});
