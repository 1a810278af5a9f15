import { useEffect, useEffectEvent, useState } from 'react';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { toastInfoShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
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
  const [isFilled, setIsFilled] = useState(false);
  const hear = useEffectEvent(([type, order]: TradeOrderUpdate) => {
    if (type === TradeOrderUpdateType.Finish && order.id === id) {
      setIsFilled(Number(order.left) === 0);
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
  const { data: isOpen = true } = useQueryRealtime(tradeOrderListQuery(), {
    select: (cache) => cache.tag === TradeOrderCacheTag.Total || cache.indices.has(id),
  });
  const leaveNow = useEffectEvent(() => {
    toastInfoShow(t(`trade.orderEnd.${isFilled ? 'filled' : 'other'}`));
    leave();
  });
  const mustLeave = !isOpen && !isBusy;
  useEffect(() => {
    if (mustLeave) leaveNow();
  }, [mustLeave]);
}
