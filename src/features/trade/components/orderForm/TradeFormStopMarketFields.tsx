/*
 * Fits the common props of the order fields to the stop-market body, which wants the bare form.
 */
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';
import { TradeFormStopMarketBody } from './TradeFormStopMarketBody';

export function TradeFormStopMarketFields({ market, mode, order, side }: TradeFormFieldsProps) {
  return <TradeFormStopMarketBody form={order.form} market={market} mode={mode} side={side} />;
}
