/*
 * Fills the chart's place before a market opens, with the currency's icon, a title, a short text
 * and a countdown to the start of trading. Just the icon depends on loaded data; the rest is drawn
 * from the props.
 */
import { View } from 'react-native';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { Countdown, CurrencyIcon, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type ListingComponentProps = {
  /** When trading begins, in seconds since the epoch. */
  listingTimestamp: number;
  /**
   * Used both to look up the currency's icon and as the name in the title.
   */
  ticker: string;
};

/** Stands for a market on which trading hasn't begun. */
export function ListingComponent({ listingTimestamp, ticker }: ListingComponentProps) {
  // `currency` is undefined until the query has data, hence the optional access for the icon's
  // address below.
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <View style={styles.column} testID="ListingComponent">
      <CurrencyIcon size={64} url={currency?.image} />
      <Text.Heading style={styles.title} variant="h3">
        {t('trade.comingSoon.title', { ticker })}
      </Text.Heading>
      <Text color="textHead" style={styles.text}>
        {t('trade.comingSoon.description')}
      </Text>
      <Countdown backgroundColor="bgLayer1" size="xl" timestamp={listingTimestamp} />
    </View>
  );
}

const styles = Styles.create({
  column: { alignItems: 'center', paddingVertical: 32 },
  title: { marginTop: 16 },
  text: { marginBottom: 16, marginTop: 8, textAlign: 'center' },
});
