/*
 * Draws the planned orders from the route's parameters as a table of price, amount and total, with
 * a line of sums below. Only the market's metadata is loaded, for its tickers and for the
 * formatting. The header, the orders and the sums all go through Line, which keeps their columns
 * aligned. The button merely goes back; it is useGridForm that opens the confirmation again once
 * the grid screen regains focus.
 */
import { View } from 'react-native';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { ChartMarketMissing } from '#/features/trade/components/chartScreen/ChartMarketMissing';
import { formatMarketValue } from '#/features/trade/core/openOrder/formatMarketValue';
import {
  ButtonSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  type TextProps,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';

/** The orders that a grid would place, the highest price first, as in an order book. */
export function GridPreviewScreen() {
  const navigation = useNavigation();
  const { market: name, orders, upperPrice } = useRoute<'GridPreview'>().params;
  const { data: market, error, refetch } = useMarketMeta(name);
  if (!market) return <ChartMarketMissing error={error} onRetry={refetch} testID="GridPreview" />;

  // Both formatters stand after the guard above because they close over a market that must be
  // loaded.
  const money = (value: string) => formatMarketValue(value, { exact: true, market, side: 'money' });
  const stock = (value: string) => formatMarketValue(value, { exact: true, market, side: 'stock' });
  // The leading 0 gives Decimal.sum an argument even when there are no orders, as it can't be
  // called with none. Adding decimals keeps 0.1 and 0.2 at exactly 0.3, and toFixed never yields
  // exponent notation.
  const sum = (key: 'amount' | 'total') =>
    Decimal.sum(0, ...orders.map((order) => order[key])).toFixed();
  // The array is copied first, since sort works in place and would reorder the route's parameters.
  // Prices are compared as numbers: as text, '95' would rank above '105'. The price is also the
  // key of each row, so two orders at one price would clash.
  const sorted = [...orders].sort((a, b) => new Decimal(b.price).comparedTo(a.price));
  return (
    <Screen testID="GridPreview">
      <Screen.Content>
        <Text.Heading>{t('grid.preview.title')}</Text.Heading>
        <Text style={{ marginBottom: SPACE.m, marginTop: SPACE.xs }}>
          {t('grid.preview.text', {
            market: marketPairNameText(market),
            price: `${money(upperPrice)} ${market.moneyTicker}`,
            size: orders.length,
          })}
        </Text>
        <Line
          cells={[
            `${t('trade.form.field.price')} (${market.moneyTicker})`,
            `${t('grid.form.amount.label')} (${market.stockTicker})`,
            `${t('grid.form.total.label')} (${market.moneyTicker})`,
          ]}
          color="textHint"
          variant="body-s"
        />
        {sorted.map(({ amount, price, total }) => (
          <Line
            cells={[money(price), stock(amount), money(total)]}
            font="InterNumbers"
            key={price}
            testID="GridPreviewOrder"
          />
        ))}
        <Line
          cells={[t('grid.preview.sum'), stock(sum('amount')), money(sum('total'))]}
          font="InterSemiBold"
          testID="GridPreviewSum"
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => navigation.goBack()}
          testID="GridPreviewDone"
          text={t('grid.preview.done')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The text props are spread after the default color, so the header can replace it with textHint.
 * The style comes after the spread, so a caller can't change the layout of the columns through it.
 */
function Line({ cells, testID, ...text }: TextProps & { cells: [string, string, string] }) {
  const styles = useStyles(sheet);
  const [price, amount, total] = cells;
  return (
    <View style={styles.line} testID={testID}>
      <Text adjustsFontSizeToFit color="textHead" {...text} style={styles.first}>
        {price}
      </Text>
      <Text adjustsFontSizeToFit color="textHead" {...text} style={styles.next}>
        {amount}
      </Text>
      <Text adjustsFontSizeToFit color="textHead" {...text} style={styles.next}>
        {total}
      </Text>
    </View>
  );
}

/**
 * Each of the three cells takes an equal share of the row whatever its text, so columns line up
 * from one row to the next; amounts and totals are aligned to the right.
 */
const sheet = Styles.create(({ theme }) => ({
  line: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.s,
    paddingVertical: SPACE.m,
  },
  first: { flex: 1, minWidth: 0 },
  next: { flex: 1, minWidth: 0, textAlign: 'right' },
}));
