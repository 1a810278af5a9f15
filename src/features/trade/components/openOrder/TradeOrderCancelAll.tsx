/*
 * Offers to cancel every open order and asks first. The button hands the listed orders to the
 * modal, which keeps them as the list that the user has agreed to. On confirming, the orders are
 * read afresh and compared with that list, and the cancelling starts only if nothing new has come
 * up. Afterwards they are read once more, to tell what is left.
 */
import { useState } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import {
  ButtonDelete,
  ButtonPlainLink,
  ButtonSimple,
  ModalClosedError,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  SPACE,
  toastInfoShow,
  toastSuccessShow,
  toastWarningShow,
  VTable,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { tradeOrderConditionalIsGuard } from '../../core/conditionalOrder/tradeOrderConditionalList';
import {
  type TradeOrderListed,
  tradeOrderListedIsConditional,
  tradeOrderListedLegs,
  tradeOrdersListedNowQuery,
  tradeOrdersListedSince,
} from '../../core/conditionalOrder/tradeOrdersListed';
import { tradeOrderCancelAllMutation } from '../../core/openOrder/tradeOrderCancelAllMutation';
import { tradeOrderIsTpsl, tradeOrdersMark } from '../../core/order/tradeOrderTpsl';
import { useTradePositionList } from '../../core/position/useTradePositionList';

const listedRead = recordRead(tradeOrdersListedNowQuery());
/** Nobody waits long for what only tells how it went. */
const leftRead = recordRead<TradeOrderListed[], TradeOrderListed[] | undefined>(
  tradeOrdersListedNowQuery(),
  undefined,
  async () => undefined,
);

/**
 * A failed mutation rejects to the caller, while a failed read afterwards does not: by then the
 * cancelling itself has gone through.
 */
async function allCancel(): Promise<void> {
  // Awaited before the read, or orders about to be cancelled would count as left.
  await mutationExecute(tradeOrderCancelAllMutation(), {});
  // Some may have been filled meanwhile, so no number counts as cancelled.
  const left = await leftRead().catch(() => undefined);
  // No answer at all. An empty array is truthy, so it goes on to the success toast.
  if (!left) {
    // Until it is read again, the list says that it may be old.
    tradeOwnLine.doubt();
    toastInfoShow(t('trade.cancelAll.unseen'));
  } else if (left.length > 0) toastWarningShow(t('trade.cancelAll.left', { count: left.length }));
  else toastSuccessShow(t('trade.cancelAll.done'));
}

/**
 * Tells whether take-profit or stop-loss orders are among the rows, which adds a warning to the
 * modal. Until the positions are loaded, orders are marked against none.
 */
function useHasGuards(rows: TradeOrderListed[]): boolean {
  const { data: positions } = useTradePositionList();
  const orders = rows.flatMap(tradeOrderListedLegs);
  return (
    tradeOrdersMark(orders, positions?.values() ?? []).some(tradeOrderIsTpsl) ||
    rows.some((row) => tradeOrderListedIsConditional(row) && tradeOrderConditionalIsGuard(row))
  );
}

function TradeOrderCancelAllModal({ payload, onResolve }: ModalProps<TradeOrderListed[]>) {
  // State and not the payload itself, since `confirm` replaces it when orders have been added.
  const [shown, setShown] = useState(payload);
  const hasGuards = useHasGuards(shown);
  // One name for each row, taken from its first leg, so a pair counts once. Two rows in one market
  // and one in another make table rows of 2 and 1.
  const names = shown.map((row) => tradeOrderListedLegs(row)[0]!.marketName);

  const confirm = async () => {
    const now = await listedRead();
    const { length: count } = tradeOrdersListedSince(shown, now);
    // Something is still open and all of it was on show, so the consent covers it.
    if (now.length > 0 && count === 0) return allCancel();
    if (count > 0) {
      setShown(now);
      toastInfoShow(t('trade.cancelAll.new', { count }));
    } else {
      // Nothing new and nothing open: there is no more to cancel.
      toastInfoShow(t('trade.cancelAll.ended'));
      onResolve();
    }
    // Neither case above has cancelled anything, so `confirm` must not end like a success.
    throw new ModalClosedError();
  };
  return (
    <ModalConfirm
      action={{
        whereToLook: t('trade.cancelAll.unknown'),
        isLive: true,
        onDone: () => onResolve(),
      }}
      Button={ButtonDelete}
      closeText={t('trade.cancelAll.keep')}
      confirmTestID="TradeOrderCancelAllConfirm"
      confirmText={t('trade.cancelAll.button')}
      onClose={onResolve}
      onConfirm={confirm}
      question={shown
        .flatMap(tradeOrderListedLegs)
        .map(({ id }) => id)
        .join()}
      testID="TradeOrderCancelAllModal"
      text={hasGuards ? t('trade.cancelAll.guards') : undefined}
      title={t('trade.cancelAll.title', { count: shown.length })}
    >
      <VTable color="bgLayer2" style={{ marginTop: SPACE.m }}>
        {[...new Set(names)].map((market) => (
          <VTable.TextRow
            key={market}
            label={formatMarket(market)}
            value={String(names.filter((name) => name === market).length)}
          />
        ))}
      </VTable>
    </ModalConfirm>
  );
}

/** Ends the orders of all markets: it belongs only where they are all listed. */
export function TradeOrderCancelAll({ orders }: { orders: TradeOrderListed[] }) {
  return (
    <ButtonSimple
      Button={ButtonPlainLink}
      onPress={() => modalPresent(TradeOrderCancelAllModal, orders, { disableFreeze: true })}
      size="s"
      // The rows bring space of their own.
      style={{ alignSelf: 'flex-start', marginBottom: -SPACE.m }}
      testID="TradeOrderCancelAll"
      text={t('trade.cancelAll.button')}
    />
  );
}
