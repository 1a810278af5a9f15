import { useEffect, useEffectEvent, useState } from 'react';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { toastInfoShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { tradeOrderConditionalListHas } from '../conditionalOrder/tradeOrderConditionalList';
import { tradeOrderConditionalListQuery } from '../conditionalOrder/tradeOrderConditionalListQuery';
import type { TradeOrder, TradeOrderUpdate } from '../order/TradeOrder';
import { TradeOrderUpdateType } from '../order/tradeOrderEnums';
import { TradeOrderCacheTag } from './TradeOrderCache';
import { tradeOrderListQuery } from './tradeOrderListQuery';
import { tradeOrdersSub } from './tradeOrdersSub';

/** What the user looks at leaves when its order has ended by itself, and tells why. */
export function useTradeOrderEnd(
  { id, market }: Pick<TradeOrder, 'id' | 'market'>,
  {
    isBusy,
    leave,
  }: {
    /** The user's own request is under way: it may be what ends the order. */
    isBusy: boolean;
    leave: () => void;
  },
): void {
  const [end, setEnd] = useState<'filled' | 'other'>();
  const hear = useEffectEvent(([type, order]: TradeOrderUpdate) => {
    if (type === TradeOrderUpdateType.Finish && order.id === id) {
      setEnd(Number(order.left) === 0 ? 'filled' : 'other');
    }
  });
  useEffect(
    () =>
      socketTradeSubscribe(tradeOrdersSub, {
        params: [market],
        onCommit: noop,
        onConnect: noop,
        onMessage: (update) => hear(update),
      }),
    [market],
  );
  const isListed = useIsListed(id);
  const [wasListed, setWasListed] = useState(false);
  if (isListed && !wasListed) setWasListed(true);
  const leaveNow = useEffectEvent(() => {
    toastInfoShow(t(`trade.orderEnd.${end ?? 'other'}`));
    leave();
  });
  // What no list has held may still be open: that is for the exchange to say.
  const mustLeave = !isBusy && (end !== undefined || (wasListed && isListed === false));
  useEffect(() => {
    if (mustLeave) leaveNow();
  }, [mustLeave]);
}

/** Some exchanges list the orders of a pair, or one that triggers others, only among the conditional ones. */
function useIsListed(id: TradeOrder['id']): boolean | undefined {
  const { data: isOrder } = useQueryRealtime(tradeOrderListQuery(), {
    select: (cache) => cache.tag === TradeOrderCacheTag.Total || cache.indices.has(id),
  });
  const { data: isConditional } = useQueryRealtime(tradeOrderConditionalListQuery(), {
    enabled: isOrder === false,
    select: (list) => tradeOrderConditionalListHas(list, id),
  });
  return isOrder === false ? isConditional : isOrder;
}
