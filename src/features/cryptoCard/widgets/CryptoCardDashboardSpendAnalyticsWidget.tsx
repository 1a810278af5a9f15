/*
 * Sums up the current month's card spending in slides: the amount spent, the top category, the
 * number of payments and the cashback. The widget picks between the slides, an empty text and the
 * waiting view, and Month builds the slides from one month's statistics. A press on the frame or
 * on a slide runs the same handler, which records the click and opens the statistics page.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Pressable, RADIUS, SPACE, Styles, Text, useTheme } from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import {
  CryptoCardTransactionCategoryIcon,
  cryptoCardTransactionCategoryColor,
  cryptoCardTransactionCategoryName,
} from '../components/cryptoCardCategories';
import type { CryptoCardStatistics } from '../core/api/cryptoCardTransactions';
import {
  CryptoCardCaptureAnalyticsClickLocation,
  cryptoCardCaptureStatisticsClick,
} from '../core/cryptoCardCapture';
import { CryptoCardDashboardWidgetType } from '../core/cryptoCardConstants';
import { cryptoCardMoneyFormat } from '../core/cryptoCardTransactionRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { useCryptoCardBalanceHidden } from '../core/useCryptoCardAmounts';
import { CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { PagerSlides } from '../dashboard/pager';
import { useCryptoCardSpendAnalytics } from './widgetData';
import { CryptoCardWidgetFrame, type CryptoCardWidgetProps } from './widgetFrame';

export function CryptoCardDashboardSpendAnalyticsWidget(props: CryptoCardWidgetProps) {
  const navigation = useNavigation();
  const analytics = useCryptoCardSpendAnalytics();
  // The month is looked up in transactionAnalytics, so it can't exist without it. Exactly one of
  // the three branches below is therefore shown: the month, the empty text when data came without
  // this month, or the waiting view when there is no data.
  const { currentMonthAnalytics: month, transactionAnalytics } = analytics;
  const open = () => {
    cryptoCardCaptureStatisticsClick({ location: CryptoCardCaptureAnalyticsClickLocation.Widget });
    navigation.navigate('CryptoCardTransactionStatistics');
  };
  return (
    <CryptoCardWidgetFrame
      {...props}
      onPress={open}
      title={t('cryptoCard.widgets.type.spendAnalytics.title')}
      type={CryptoCardDashboardWidgetType.SpendAnalytics}
    >
      {month && <Month month={month} onPress={open} />}
      {!month && transactionAnalytics && (
        <Text style={styles.empty}>{t('cryptoCard.widgets.analytics.empty')}</Text>
      )}
      {!transactionAnalytics && (
        <CryptoCardPageWaiting failed={t('cryptoCard.widgets.failed')} queries={[analytics]} />
      )}
    </CryptoCardWidgetFrame>
  );
}

/**
 * Split from the widget so that its values are worked out only once a month is there.
 */
function Month({ month, onPress }: { month: CryptoCardStatistics; onPress: () => void }) {
  const { color } = useTheme();
  const { maybeHide } = useCryptoCardBalanceHidden();
  const account = useCryptoCardAccount();
  const { cashback, categories, count, total } = month;
  // Statistics that name no currency are taken to be in the account's own.
  const currency = month.currency ?? account.currency;
  // Money on the slides goes through here, so that hiding the balance covers the total, the
  // average, the top amount and the cashback alike.
  const money = (amount?: Decimal.Value) => maybeHide(cryptoCardMoneyFormat(amount, currency));
  // Nothing is sorted here: the first category counts as the top one, which relies on the order of
  // the list. An empty list leaves top undefined and its slide out.
  const [top] = categories;
  // The name is both the React key and the end of the translation key, so it must be unique among
  // the slides and have a text. A string detail is wrapped in Text, as React Native requires;
  // other nodes are placed as they are.
  const page = (name: string, figure: string, detail: ReactNode, side?: ReactNode) => (
    <Pressable accessibilityRole="button" key={name} onPress={onPress} style={styles.page}>
      <View style={styles.words}>
        <Text variant="body-s">{t(`cryptoCard.widgets.analytics.${name}`)}</Text>
        <Text numberOfLines={1} variant="h2">
          {figure}
        </Text>
        {typeof detail === 'string' ? <Text variant="body-s">{detail}</Text> : detail}
      </View>
      {side}
    </Pressable>
  );

  // The percentages act as flex weights, so only their ratio matters: shares of 60 and 20 fill the
  // bar 3 to 1 even though they don't add up to 100.
  const shares = (
    <View style={styles.shares}>
      {categories.map(({ label, percent }) => (
        <View
          key={label}
          style={{
            backgroundColor: color[cryptoCardTransactionCategoryColor(label)],
            flex: Number(percent),
          }}
        />
      ))}
    </View>
  );
  // A total of 90 over 3 payments gives 30. With a missing total, or a count that is missing or
  // the number 0, the division is skipped and the formatter gets undefined.
  const average = money(total && count ? Decimal.div(total, count) : undefined);
  // The order here is the order of the slides. The flatMap at the end drops an undefined top
  // slide, leaving three slides instead of four.
  const slides = [
    page('spent', money(total), shares),
    top &&
      page(
        'top',
        cryptoCardTransactionCategoryName(top.label),
        t('cryptoCard.widgets.analytics.share', {
          amount: money(top.amount),
          percent: formatPercent(top.percent, { prec: 0 }),
        }),
        <CryptoCardTransactionCategoryIcon category={top.label} size={36} />,
      ),
    page(
      'count',
      formatNumber(count),
      t('cryptoCard.widgets.analytics.average', { amount: average }),
    ),
    page('cashback', money(cashback), null),
  ].flatMap((slide) => slide ?? []);
  return <PagerSlides dotsStyle={styles.dots} slides={slides} style={styles.slides} />;
}

/**
 * The slides reach SPACE.l beyond the content on both sides, and each page pads by the same
 * amount, so the words stay in line with the rest while a slide can move across the wider area.
 */
const styles = Styles.create({
  empty: { paddingBottom: SPACE.s },
  slides: { height: 104, marginHorizontal: -SPACE.l },
  page: { alignItems: 'center', flexDirection: 'row', paddingHorizontal: SPACE.l },
  words: { flex: 1, gap: 2 },
  shares: {
    borderRadius: RADIUS.xs,
    flexDirection: 'row',
    gap: 2,
    height: 8,
    marginTop: 6,
    overflow: 'hidden',
  },
  dots: { bottom: SPACE.s, left: SPACE.l },
});
