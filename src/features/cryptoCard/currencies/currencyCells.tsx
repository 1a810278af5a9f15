/*
 * Draws one currency as a row, used by the lists of paying currencies and by the edit form. The
 * ticker alone is passed in; its name, icon, spendable amount and worth are looked up by hooks
 * within the row. Callers shape the row through the slots and `onPress`, which decides whether it
 * is a button.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { CurrencyIcon, Pressable, SPACE, Styles, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import {
  useCryptoCardBalanceHidden,
  useCryptoCardFormatEquivalent,
} from '../core/useCryptoCardAmounts';

/**
 * Both the least height of a cell and the row height told to the sortable list in the edit form,
 * so the two have to change together.
 */
export const CURRENCY_ROW_HEIGHT = 60;

type CellProps = {
  /** Follows the ticker. */
  adornment?: ReactNode;
  asset: string;
  /** Stands before the icon. */
  leading?: ReactNode;
  /**
   * Leaving it out gives a plain row that is not announced as a button.
   */
  onPress?: () => void;
};

/** A currency with what the main balance can spend of it, and that amount's worth to the card. */
export function CryptoCardCurrencyCell({ adornment, asset, leading, onPress }: CellProps) {
  const { data: meta } = useCurrencyMeta(asset);
  // Undefined until the balance is known; the line with the worth is left out for that time.
  const { data: amount } = useBalanceSpendable(asset);
  // Both figures go through `maybeHide`, since the worth would give the hidden balance away.
  const { maybeHide } = useCryptoCardBalanceHidden();
  const { equivalentShouldShow, formatAsEquivalent } = useCryptoCardFormatEquivalent();
  const content = (
    <>
      {leading}
      <CurrencyIcon size={32} url={meta?.image} />
      <View style={styles.texts}>
        <View style={styles.words}>
          <View style={styles.ticker}>
            <Text color="textHead" font="InterMedium" variant="body-l">
              {asset}
            </Text>
            {adornment}
          </View>
          <Text numberOfLines={1} variant="body-s">
            {meta?.name}
          </Text>
        </View>
        <View style={styles.figures}>
          <Text color="textHead" font="InterMedium">
            {maybeHide(formatAmount(amount, { currency: asset }))}
          </Text>
          {amount && equivalentShouldShow(asset) && (
            <Text variant="body-s">
              {maybeHide(formatAsEquivalent(amount, { currency: asset, currencyIsShown: true }))}
            </Text>
          )}
        </View>
      </View>
    </>
  );
  // Shared by both wrappers, so a row keeps its look and its test id, such as `Currency/USDT`,
  // whether or not it can be pressed.
  const row = { style: styles.cell, testID: `Currency/${asset}` };
  return onPress ? (
    <Pressable {...row} accessibilityRole="button" onPress={onPress}>
      {content}
    </Pressable>
  ) : (
    <View {...row}>{content}</View>
  );
}

/**
 * The name yields space down to 88 points, after which the figures wrap below it. Their automatic
 * left margin keeps them at the right edge on either line.
 */
const styles = Styles.create({
  cell: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: CURRENCY_ROW_HEIGHT,
  },
  texts: {
    alignItems: 'center',
    columnGap: SPACE.m,
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  words: { flex: 1, minWidth: 88 },
  ticker: { alignItems: 'center', flexDirection: 'row', minHeight: 24 },
  // Below the name where a number would break beside it.
  figures: { alignItems: 'flex-end', marginLeft: 'auto', maxWidth: '100%' },
});
