// The chips above the lists of orders, deals, positions and funding.
import type { ComponentProps } from 'react';
import { HistoryOrderType } from '#/features/trade/core/order/tradeOrderEnums';
import { humanizeSide } from '#/features/trade/core/position/humanizeSide';
import { Side } from '#/features/trade/core/Side';
import { t } from '#/shared/localization/t';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilterChoice } from '../components/HistoryFilterChoice';
import { HistoryFilterDateTrade, HistoryFilterMarket } from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryReportTimePeriod } from '../core/historyPeriod';
import {
  LiteCaptureHistoryFilter,
  liteCaptureHistoryPositionSideValue,
} from '../utils/liteHistoryCapture';
import { historySpotOrderStatusHumanize } from './core/historyOrderStatus';
import { HistoryOrderStatus } from './core/historyTradingEnums';

/**
 * An absent side stands for all sides, both as the value and as what the callback receives.
 */
type SideProps = { side?: Side; onSideSelect: (side?: Side) => void };

/**
 * Shared by the two side chips below and made once, so the array stays the same between renders.
 */
const SIDES = [Side.Buy, Side.Sell];

/**
 * Words its choices with the texts of open orders. The callback is used as given, so a choice made
 * here is captured only if the caller has wrapped it, as HistoryCollateralOrderListFilter does.
 */
export function HistoryFilterOrderSide({ onSideSelect, side }: SideProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.sides')}
      labelOf={(choice) => t(`trade.openOrders.field.side.${humanizeSide(choice)}`)}
      onSelect={onSideSelect}
      testID="HistoryFilterOrderSide"
      title={t('filter.rows.side')}
      value={side}
      values={SIDES}
    />
  );
}

/**
 * Differs from the chip for orders in its testID and in taking the texts of open positions, so the
 * same Side can read differently in the two lists.
 */
function HistoryFilterPositionSide({ onSideSelect, side }: SideProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.sides')}
      labelOf={(choice) => t(`trade.openPositions.chip.side.${humanizeSide(choice)}`)}
      onSelect={onSideSelect}
      testID="HistoryFilterPositionSide"
      title={t('filter.rows.side')}
      value={side}
      values={SIDES}
    />
  );
}

type OrderStatusProps = {
  status?: HistoryOrderStatus;
  onStatusSelect: (status?: HistoryOrderStatus) => void;
};

/**
 * Offers whatever HistoryOrderStatus holds: a status added there appears here by itself, and then
 * needs a text under filter.row for its humanized name.
 */
export function HistoryFilterOrderStatus({ onStatusSelect, status }: OrderStatusProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.status')}
      labelOf={(choice) => t(`filter.row.${historySpotOrderStatusHumanize(choice)}`)}
      onSelect={onStatusSelect}
      testID="HistoryFilterOrderStatus"
      title={t('filters.rows.status')}
      value={status}
      values={Object.values(HistoryOrderStatus)}
    />
  );
}

type OrderTypeProps = {
  type?: HistoryOrderType;
  onTypeSelect: (type?: HistoryOrderType) => void;
};

const { Limit, Market, MarketStock, StopLimit, StopMarket } = HistoryOrderType;
/**
 * Listed by hand, unlike the statuses, so a type added to HistoryOrderType isn't offered until it
 * is added here too.
 */
const SPOT_TYPES = [Limit, Market, MarketStock, StopLimit, StopMarket];

/**
 * No labelOf is given, which leaves the wording of the types to HistoryFilterChoice.
 */
export function HistoryFilterOrderType({ onTypeSelect, type }: OrderTypeProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.orders')}
      onSelect={onTypeSelect}
      testID="HistoryFilterOrderType"
      title={t('filters.rows.order_type')}
      value={type}
      values={SPOT_TYPES}
    />
  );
}

/**
 * The part that the filters of several lists share. A wrapper takes out what is its own, such as
 * the side, and passes the rest to HistoryFilterTrade.
 */
type TradeProps = {
  date?: DateRange;
  timePeriod: HistoryReportTimePeriod;
  onDateSelect: (date?: DateRange) => void;
  market?: string;
  onMarketSelect: (market?: string) => void;
};

/**
 * Taken from the chip's own props, so these two can't drift from what HistoryFilterMarket accepts.
 */
type MarketChipProps = Pick<ComponentProps<typeof HistoryFilterMarket>, 'filter' | 'required'>;

/** What the lists of trades begin with: their days, and their market. */
export function HistoryFilterTrade(props: TradeProps & MarketChipProps) {
  // The rest holds the market, filter and required, which go to the market chip as they are. The
  // callbacks are taken out because they have to be wrapped first.
  const { date, onDateSelect, onMarketSelect, timePeriod, ...market } = props;
  // Given the kind of a filter and its callback, capture returns the function that the chip calls
  // in place of that callback.
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterDateTrade
        date={date}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, onDateSelect)}
        timePeriod={timePeriod}
      />
      <HistoryFilterMarket
        {...market}
        onMarketSelect={capture(LiteCaptureHistoryFilter.Market, onMarketSelect)}
      />
    </>
  );
}

/**
 * Wraps the side's callback only. Those for the date and the market are passed on unwrapped, as
 * HistoryFilterTrade wraps them itself and doing it here as well would capture each choice twice.
 */
export function HistoryCollateralOrderListFilter(props: TradeProps & SideProps) {
  const { onSideSelect, side, ...trade } = props;
  // The third argument of capture converts the chosen side into the value that is captured.
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterTrade {...trade} />
      <HistoryFilterOrderSide
        onSideSelect={capture(LiteCaptureHistoryFilter.OrderSide, onSideSelect, humanizeSide)}
        side={side}
      />
    </>
  );
}

/**
 * Built like the filter of collateral orders, but with the chip for positions, and with
 * liteCaptureHistoryPositionSideValue in place of humanizeSide for the captured value.
 */
export function HistoryPositionListFilter(props: TradeProps & SideProps) {
  const { onSideSelect, side, ...trade } = props;
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterTrade {...trade} />
      <HistoryFilterPositionSide
        onSideSelect={capture(
          LiteCaptureHistoryFilter.PositionSide,
          onSideSelect,
          liteCaptureHistoryPositionSideValue,
        )}
        side={side}
      />
    </>
  );
}

/** One market is always chosen. */
export function HistoryFundingListFilter(props: TradeProps) {
  // Both come after the spread, so the props can't replace them.
  return <HistoryFilterTrade {...props} filter="futures" required />;
}

/**
 * Has a market chip alone, without days, and limits it to spot. As HistoryFilterTrade isn't used,
 * the callback is wrapped here.
 */
export function HistoryDealListFilter(props: Pick<TradeProps, 'market' | 'onMarketSelect'>) {
  const capture = useHistoryFilterCapture();
  return (
    <HistoryFilterMarket
      filter="spot"
      market={props.market}
      onMarketSelect={capture(LiteCaptureHistoryFilter.Market, props.onMarketSelect)}
    />
  );
}
