/*
 * Types values into a real form one after another and reads back what the binding made of the
 * other fields. The entry of 99.9 and the tick of 0.1 are chosen so that results don't fit the
 * tick by themselves.
 */
import { act, renderHook } from '@testing-library/react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useForm } from '#/shared/designSystem';
import { Side } from '../../core/Side';
import { type TradeFormTpslValues, useTradeFormTpslBind } from './useTradeFormTpslBind';

const market = { ...marketMetaGuess('BTC_PERP'), tickSize: '0.1' };

async function enter(side: Side, entered: TradeFormTpslValues) {
  const { result } = renderHook(() => {
    const form = useForm<TradeFormTpslValues>({ defaultValues: {} });
    useTradeFormTpslBind({ entry: '99.9', form, market, side });
    return form;
  });
  const form = result.current;
  for (const [name, value] of Object.entries(entered)) {
    // One field at a time with a short wait, so that what follows from it is there before the next
    // is typed.
    await act(async () => {
      form.setFieldValue(name as 'tp', value);
      await new Promise((resolve) => setTimeout(resolve, 5));
    });
  }
  return form.state.values;
}

test('a typed stop-loss stays as it is while the take-profit is typed', async () => {
  // 5 percent above 99.9 is 104.895, cut to the tick as 104.8; 98.3 lies 1.6 below 99.9, about
  // -1.6 percent.
  expect(await enter(Side.Buy, { sl: '98.3', tpPercent: '5' })).toEqual({
    sl: '98.3',
    slPercent: '-1.6',
    tp: '104.8',
    tpPercent: '5',
  });
  expect(await enter(Side.Sell, { tpPercent: '5' })).toMatchObject({ tp: '94.9' });
  // An empty price would take the guard away.
  expect(await enter(Side.Buy, { sl: '98.3', slPercent: '-5 %' })).toMatchObject({ sl: '-5 %' });
});
