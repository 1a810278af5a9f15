/*
 * Asks for confirmation and then closes a whole position with a market order in the opposite
 * direction. TradePositionCloseModal finds the position by id and owns the action; CloseContent
 * shows what closing would bring, which useCloseNow works out from the current order book and the
 * taker fee. Confirming runs positionClose, which sends the order, waits for its end and, if that
 * doesn't prove a full close, reads the position again to choose the right toast. The estimate on
 * the sheet is for display: the order itself carries a size and no price.
 */
import { View } from 'react-native';
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoCollateralMode } from '#/features/markets/core/market/marketTradeMode';
import { ANNOUNCED } from '#/platform/announced';
import { type ActionHandle, useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import {
  ButtonSimple,
  Modal,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  toastErrorShow,
  toastInfoShow,
  toastSuccessShow,
  useStyles,
  VTable,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import { Decimal } from '#/shared/other/decimal';
import { tradeOrderEndAwait } from '../../core/order/placement/tradeOrderEndAwait';
import { tradeOrderMarketPlaceMutation } from '../../core/order/placement/tradeOrderPlacement';
import { tradeDepthNowQuery } from '../../core/orderBook/tradeDepthNowQuery';
import { tradeOffersTake } from '../../core/orderBook/tradeOffers';
import { useTradeOffersNow } from '../../core/orderBook/useTradeOffers';
import { type TradePosition, tradePositionSideGet } from '../../core/position/TradePosition';
import {
  tradePositionAverageFormat,
  tradePositionFigures,
  tradePositionMoneyFormat,
  tradePositionPnlAt,
  tradePositionSize,
} from '../../core/position/tradePositionFigures';
import { tradePositionRead } from '../../core/position/tradePositionListQuery';
import { useTradePosition } from '../../core/position/useTradePosition';
import { Side, tradeSideFlip } from '../../core/Side';
import { tradeFormFeeEstimateFormat } from '../../utils/orderForm/tradeFormFeeEstimateFormat';
import { useTradePositionMarket } from './useTradePositionMarket';

/** Milliseconds in which the exchange tells what it has left of a position, if it can be heard. */
const PATIENCE = 3_000;

/** Sends a market order of the same size the other way, and tells what that has closed. */
async function positionClose(position: TradePosition, market: MarketMeta): Promise<void> {
  // The side held before the order is kept for comparison afterwards. A position held on Side.Buy
  // is closed by a Side.Sell order, and the other way round.
  const held = tradePositionSideGet(position.amount);
  const side = tradeSideFlip(held);
  const size = tradePositionSize(position);
  // Describes the order to tradeOrderEndAwait, which also gets the function that sends it. The
  // market appears under two names: `tradeMarketName` here and `market.market` in the mutation.
  // Amount and side must match in both places.
  const sent = { amount: size, market: market.tradeMarketName, side };
  const order = await tradeOrderEndAwait(sent, () =>
    mutationExecute(tradeOrderMarketPlaceMutation(), {
      amount: size,
      market: market.market,
      mode: marketIntoCollateralMode(market),
      positionSide: position.position_side,
      // It may be closed already, from another phone or by its stop-loss.
      reduceOnly: true,
      side,
    }),
  );
  // `left` is what the order didn't fill. Comparing it as a number makes "0" and "0.00" equal; any
  // remainder, or no order at all, goes on to the check below.
  if (order && Number(order.left) === 0) return toastSuccessShow(t('trade.closePosition.toast'));

  // Others may have closed the rest, or nobody has told how the order ended. The position itself knows.
  const unseen = sleep(PATIENCE).then(() => null);
  // Whichever comes first wins: the position as it is now, or null after PATIENCE. A failed read
  // becomes null too, so it ends in the neutral toast below and doesn't make an order that was
  // already sent look like a failed action.
  const now = await Promise.race([tradePositionRead(position.id)(), unseen]).catch(() => null);
  if (now === null) return toastInfoShow(t('trade.form.toast.unseen'));
  // An undefined answer means that the position is gone. One held on the other side isn't the one
  // that was to be closed, so that counts as closed as well.
  if (!now || tradePositionSideGet(now.amount) !== held) {
    return toastSuccessShow(t('trade.closePosition.toast'));
  }
  const format = (value: Decimal.Value) => formatMoney(value, market.stockTicker, { exact: true });
  const left = tradePositionSize(now);
  // The filled amount is the difference between the two sizes, not the order's own report. If 5
  // were held and 2 remain, the toast tells of 5 asked, 3 filled and 2 left.
  const amounts = {
    amount: format(size),
    filled: format(new Decimal(size).minus(left)),
    left: format(left),
  };
  toastErrorShow(t('trade.closePosition.short.text', amounts), {
    subject: 'position shortfall',
    title: t('trade.closePosition.short.title'),
  });
}

/** What closing a position brings at this moment: its profit at the last price may not be had. */
function useCloseNow(position: TradePosition, market: MarketMeta) {
  // `side` is the side of the closing order, and flipping it again gives the side of the offers
  // that order would meet. A long position is sold, so its estimate is taken from the Buy offers.
  const { moneyTicker: ticker, stockTicker } = market;
  const side = tradeSideFlip(tradePositionSideGet(position.amount));
  const { isGuess, offers } = useTradeOffersNow(market, tradeSideFlip(side));
  const { data: rates } = useQuery(tradeMarketFeeQuery(market.market));
  const size = tradePositionSize(position);
  // Takes offers up to the position's size. Until they are known the list is empty, so nothing is
  // taken and the estimates show as missing.
  const { amount, total } = tradeOffersTake(offers ?? [], { amount: size, side });
  // The average price over everything taken: 2 units for a total of 199 give 99.5. The check for
  // zero keeps an empty book from leading to a division by zero.
  const price = amount.isZero() ? undefined : total.div(amount).toFixed();
  // Counts the profit of the part that the offers cover, not of the whole position. If they take 2
  // of 3 units, the result is for 2, and `short` below tells the user so.
  const pnl = price && tradePositionPnlAt(position, price, amount.toFixed());
  // Without a price the profit, fee and exit price show as missing, and `isLoss` falls back to the
  // position's own pnl, so the row still has a fitting label. The fee is the total times the taker
  // rate: 199 at a rate of 0.001 is 0.199.
  return {
    exitPrice: price ? `≈ ${tradePositionAverageFormat(price, market)}` : FORMAT_MISSING,
    fee:
      price && rates
        ? tradeFormFeeEstimateFormat({ amount: total.times(new Decimal(rates.takerFee)), ticker })
        : FORMAT_MISSING,
    isLoss: pnl ? pnl.lt(0) : Number(position.pnl) < 0,
    isGuess,
    /** Nobody agrees to what was there before the app was out of sight. */
    isRenewing: useQueryCurrent(tradeDepthNowQuery(market)).isRenewing,
    pnl: pnl ? `≈ ${tradePositionMoneyFormat(pnl, market, { sign: true })}` : FORMAT_MISSING,
    /** What others take of it, if that isn't all. */
    short: offers && amount.lt(size) && formatMoney(amount, stockTicker, { exact: true }),
  };
}

/**
 * The action's handle comes from the modal, not from this content. It therefore outlives the
 * content, which is replaced as soon as the position is no longer found, possibly while the order
 * is still pending.
 */
type ContentProps = { position: TradePosition; close: ActionHandle<[TradePosition, MarketMeta]> };

function CloseContent({ position, close }: ContentProps) {
  const { block, header, headerBuy, headerSell, note, row } = useStyles(sheet);
  const market = useTradePositionMarket(position);
  const { entryPrice, size } = tradePositionFigures(position, market);
  // Names the order about to be sent, not the position: one held on Side.Buy gets the red sell
  // header.
  const isSell = tradePositionSideGet(position.amount) === Side.Buy;
  const now = useCloseNow(position, market);

  // Labels serve as React keys below, so they must differ from each other. The row for a short
  // fill appears just when the known offers don't cover the size.
  const rows = [
    { label: t('trade.openPositions.field.size'), value: size },
    ...(now.short ? [{ label: t('trade.form.preMatch.short'), value: now.short }] : []),
    { label: t('trade.openPositions.field.entryPrice'), value: entryPrice },
    { label: t('modal.sharePosition.exitPrice'), value: now.exitPrice },
    { label: t(`position.estimate.${now.isLoss ? 'loss' : 'profit'}`), value: now.pnl },
    { label: t('trade.form.estimatedFee'), value: now.fee },
  ];
  // Confirming is blocked while the order book is being renewed. The press hands over the position
  // and market of this render, so the order is built from the same position as the rows above it.
  return (
    <>
      <Modal.Content>
        <Modal.Title>{t('trade.closePosition.title')}</Modal.Title>
        <View>
          <View style={[header, isSell ? headerSell : headerBuy]}>
            <Text color="accentWhite" font="InterMedium">
              {t(`trade.closePosition.${isSell ? 'sell' : 'buy'}`, { ticker: market.stockTicker })}
            </Text>
          </View>
          <View style={block}>
            {rows.map(({ label, value }, index) => (
              <VTable.TextRow
                // Its size is what is agreed to; the rest moves with the market.
                {...(value === size && ANNOUNCED)}
                key={label}
                label={label}
                style={index < rows.length - 1 && row}
                value={value}
              />
            ))}
          </View>
        </View>
        {now.isGuess && (
          <Text style={note} variant="body-s">
            {t('trade.closePosition.unseen')}
          </Text>
        )}
      </Modal.Content>
      <Modal.ButtonContainer question={String(now.isRenewing)}>
        <ButtonSimple
          disabled={now.isRenewing}
          loading={close.isPending}
          onPress={() => close.run(position, market)}
          testID="ClosePositionConfirm"
          text={t('trade.closePosition.confirm')}
        />
        <Modal.ButtonClose title={t('trade.closePosition.keep')} />
      </Modal.ButtonContainer>
    </>
  );
}

/** Closes a position at the market price. */
export function TradePositionCloseModal({
  payload: id,
  onResolve,
}: ModalProps<TradePosition['id']>) {
  // Looked up by id, not passed in as a copy. When there is no such position the sheet shows the
  // closed text and has no confirm button, so no order can be sent from it.
  const { data: position } = useTradePosition(id);
  // A second order would open a position the other way. So the sheet stays until the first is
  // answered, and leaves when its outcome is unknown.
  const close = useAction(positionClose, {
    whereToLook: t('trade.closePosition.unknown'),
    isLive: true,
    // Wrapped so that onResolve is called without whatever the action may pass to its callback.
    onDone: () => onResolve(),
    onUnknown: () => onResolve(),
  });
  return (
    <Modal
      isConfirmation
      onClose={onResolve}
      // All of it is closed, however much that is by then; the other side is another question.
      question={position && String(tradePositionSideGet(position.amount))}
      testID="TradePositionCloseModal"
    >
      {position ? (
        <CloseContent close={close} position={position} />
      ) : (
        <>
          <Modal.Content>
            <Modal.Title>{t('trade.closePosition.closed.title')}</Modal.Title>
            <Modal.Text>{t('trade.closePosition.closed.text')}</Modal.Text>
          </Modal.Content>
          <Modal.ButtonContainer>
            <Modal.ButtonClose />
          </Modal.ButtonContainer>
        </>
      )}
    </Modal>
  );
}

/**
 * The header rounds its top corners and the block its bottom ones by the same radius, so together
 * they look like one card.
 */
const sheet = Styles.create(({ theme }) => ({
  header: {
    borderTopLeftRadius: RADIUS.l,
    borderTopRightRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.s,
  },
  headerBuy: { backgroundColor: theme.color.accentGreen },
  headerSell: { backgroundColor: theme.color.accentRed },
  block: {
    backgroundColor: theme.color.bgLayer2,
    borderBottomLeftRadius: RADIUS.l,
    borderBottomRightRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
  },
  note: { marginTop: SPACE.m },
  row: { borderBottomColor: theme.color.border, borderBottomWidth: 1 },
}));
