/*
 * Draws a placeholder for the order form, sized from the trade mode, side and order type before
 * the real form is there. A table gives the number of input fields, and a helper works out the
 * checkboxes, lines of figures and buttons, which the component then repeats as bones. These
 * counts are copies of what the real forms render, so a change in one of those forms needs the
 * matching change here.
 */
import { View } from 'react-native';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { BaseBone, BoneText, Skeleton, Styles, useStyles } from '#/shared/designSystem';
import { TradeFormSide, tradeFormSideIsSimple } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { TRADE_FIELD_HEIGHT } from './TradeFormInput';

type TradeFormSkeletonProps = { mode: TradeMode; side: TradeFormSide; type: TradeFormOrderType };

const { LimitAdvanced, Market, Oco, StopLimit, StopMarket } = TradeFormOrderType;

/**
 * Oco has five: three prices, amount and total. StopLimit adds the activation price to the usual
 * three, and Market has its fixed price row and the amount. A type missing here falls back to 3:
 * price, amount, total.
 */
const FIELDS: { [Type in TradeFormOrderType]?: number } = {
  [Market]: 2,
  [Oco]: 5,
  [StopLimit]: 4,
  [StopMarket]: 2,
};

/** How many checkboxes, lines of figures and buttons the form of this kind has. */
function partsCount({ mode, side, type }: TradeFormSkeletonProps) {
  const isMarket = type === Market;
  if (mode === TradeMode.Spot) {
    const isByTotal = isMarket || type === StopMarket;
    // In spot a market order has two lines on either side, a limit buy two, a limit sale one, and
    // a StopMarket order one.
    const hasTwo = isMarket || (side === TradeFormSide.Buy && !isByTotal);
    return { buttons: 1, checkboxes: 0, figures: hasTwo ? 2 : 1 };
  }
  const figures = isMarket ? 4 : 3;
  // A side that isn't simple adds a button and a line of figures. Opening at market gives 2
  // buttons, 1 checkbox and 4 + 1 = 5 lines; closing gives the same without the checkbox.
  if (!tradeFormSideIsSimple(side)) {
    const canGuard = type !== Oco && side === TradeFormSide.Open;
    return { buttons: 2, checkboxes: canGuard ? 1 : 0, figures: figures + 1 };
  }
  // Defined by exclusion, so a new order type counts as a plain limit with two checkboxes until it
  // is listed here.
  const isPlainLimit = ![Market, Oco, StopLimit, StopMarket].some((each) => each === type);
  return { buttons: 1, checkboxes: isPlainLimit ? 2 : 1, figures };
}

/** As tall as the order form that it stands for, so that nothing below moves when that appears. */
export function TradeFormSkeleton(props: TradeFormSkeletonProps) {
  const styles = useStyles(sheet);
  // Logged out, the lines of figures are dropped and one button is drawn, whatever the counts say.
  const isLoggedIn = useIsLoggedIn();
  const { buttons, checkboxes, figures } = partsCount(props);
  return (
    <Skeleton style={styles.form} testID="TradeFormSkeleton">
      <BaseBone style={styles.sides} />
      <BaseBone style={styles.select} />
      <View style={styles.fields}>
        {repeat(FIELDS[props.type] ?? 3, (key) => (
          <View key={key} style={styles.field}>
            <BoneText size="xs" style={styles.label} />
          </View>
        ))}
        {props.type === LimitAdvanced && <BaseBone style={styles.select} />}
      </View>
      <View style={styles.slider}>
        <BaseBone style={styles.track} />
      </View>
      {repeat(checkboxes, (key) => (
        <View key={key} style={styles.checkbox}>
          <BaseBone style={styles.box} />
          <BoneText size="s" style={styles.option} />
        </View>
      ))}
      {isLoggedIn && (
        <View style={styles.fields}>
          {repeat(figures, (key) => (
            <View key={key} style={styles.figure}>
              <BoneText size="xs" style={styles.label} />
              <BoneText size="xs" style={styles.value} />
            </View>
          ))}
        </View>
      )}
      {repeat(isLoggedIn ? buttons : 1, (key) => (
        <BaseBone key={key} style={styles.submit} />
      ))}
    </Skeleton>
  );
}

/**
 * The index serves as the key, which is enough for identical bones without state. A count of 0
 * gives an empty list.
 */
function repeat<Item>(count: number, item: (key: number) => Item): Item[] {
  return Array.from({ length: count }, (_, key) => item(key));
}

/**
 * Heights are matched to the real parts: 40 for the side switcher, 36 for the select, and the
 * shared constant for a field.
 */
const sheet = Styles.create(({ theme }) => ({
  form: { gap: 8 },
  sides: { borderRadius: 10, height: 40 },
  select: { borderRadius: 10, height: 36 },
  fields: { gap: 4 },
  field: {
    borderColor: theme.color.border,
    borderRadius: 10,
    borderWidth: 1,
    height: TRADE_FIELD_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 10,
  },
  slider: { height: 24, justifyContent: 'center' },
  track: { borderRadius: 2, height: 4 },
  checkbox: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 24 },
  box: { borderRadius: 4, height: 20, width: 20 },
  option: { width: 96 },
  figure: {
    alignItems: 'center',
    flexDirection: 'row',
    height: 20,
    justifyContent: 'space-between',
  },
  label: { width: 48 },
  value: { width: 72 },
  submit: { borderRadius: 20, height: 40 },
}));
