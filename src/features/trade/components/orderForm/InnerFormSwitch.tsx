/*
 * Turns a kind of order into the fields that TradeFormBody shows, and decides by its key when the
 * form is thrown away. A change of key mounts a new body, which loses the entered values; any
 * other change of props keeps them.
 */
import type { ComponentType } from 'react';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { TradeFormSide, tradeFormSideIsSimple } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { TradeFormBody, type TradeFormBodyProps } from './TradeFormBody';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';
import { TradeFormLimitFields } from './TradeFormLimitFields';
import { TradeFormMarketFields } from './TradeFormMarketFields';
import { TradeFormOcoFields } from './TradeFormOcoFields';
import { TradeFormStopMarketFields } from './TradeFormStopMarketBody';

const { LimitAdvanced, LimitSimple, Market, MultiLimit, Oco, StopLimit, StopMarket } =
  TradeFormOrderType;

/**
 * MultiLimit is left out because it has no form here. Three kinds share the limit fields, which
 * are told the kind through `type`.
 */
const FIELDS: Record<
  Exclude<TradeFormOrderType, typeof MultiLimit>,
  ComponentType<TradeFormFieldsProps>
> = {
  [LimitAdvanced]: TradeFormLimitFields,
  [LimitSimple]: TradeFormLimitFields,
  [Market]: TradeFormMarketFields,
  [Oco]: TradeFormOcoFields,
  [StopLimit]: TradeFormLimitFields,
  [StopMarket]: TradeFormStopMarketFields,
};

/**
 * The form of one kind of order. It begins anew where what was entered would mean something else:
 * on another market, and where buying counts money and selling coins.
 */
export function InnerFormSwitch({
  type,
  ...props
}: TradeFormBodyProps & { type: TradeFormOrderType }) {
  // Also catches a value that the types don't foresee, which would otherwise leave `Fields`
  // undefined.
  if (type === MultiLimit || !(type in FIELDS)) return null;
  const { market, mode } = props;
  const isSpot = mode === TradeMode.Spot;
  // Spot knows no hedge sides, so one of those falls back to Buy.
  const side = isSpot && !tradeFormSideIsSimple(props.side) ? TradeFormSide.Buy : props.side;
  // Empty for the other kinds: a spot limit order keeps its values when the side changes, a spot
  // market order starts over.
  const unit = isSpot && (type === Market || type === StopMarket) ? side : '';
  return (
    <TradeFormBody
      {...props}
      Fields={FIELDS[type]}
      key={[type, market.market, isSpot, unit].join()}
      side={side}
      type={type}
    />
  );
}
