/*
 * Shows the total balance in the chosen display currency, with controls to hide it and to change
 * the currency, and beneath it either today's change or a retry button. One currency value feeds
 * the balance lookup, the formatting and the label, so the three agree. LiteMainTotal puts the
 * balance actions under this block, while LiteTotal sets the dark theme itself and can be rendered
 * alone.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { View } from 'react-native';
import { BalanceHideButton } from '#/features/balance/components/BalanceHideButton';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useCurrencyBalance } from '#/features/balance/core/useCurrencyBalance';
import { queryFailedRefetch } from '#/shared/api/core/query/queryClient';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import { useCurrencyRatesLive } from '#/shared/currency/core/useCurrencyRatesLive';
import {
  BoneHeading,
  ButtonPlainPrimary,
  ButtonRetry,
  Icon,
  Pressable,
  Skeleton,
  SPACE,
  Styles,
  Text,
  TextNumber,
  ThemeProvider,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { LiteMainBalanceActions } from '../components/LiteMainBalanceActions';
import { useLiteDisplayCurrency } from '../core/useLiteDisplayCurrency';
import { liteDisplayCurrencyChoose } from '../utils/liteDisplayCurrencyChoose';

/**
 * The module is imported on demand, and `then` picks out its named export as the component.
 */
const LiteMainToday = lazyPart(() => import('./LiteMainToday').then((m) => m.LiteMainToday));

/** What all the user's funds are worth, in the currency that they chose. It lies on the glow. */
export function LiteTotal() {
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  // Called for its effect alone: nothing that it returns is used here.
  useCurrencyRatesLive();
  const currency = useLiteDisplayCurrency();
  // The two flags steer different rows: `isLoading` swaps the figure for bones, and `hasFailed`
  // swaps today's badge for the retry button.
  const { balance, hasFailed, isLoading } = useCurrencyBalance(BalanceViewType.Total, currency);
  // A bitcoin divides down to 0.00000001, hence the precision of 8; other currencies get 2.
  const money = { currency, exact: true, prec: currency === CURRENCY_BTC ? 8 : 2 };
  return (
    <ThemeProvider value="dark">
      <View>
        <View style={styles.line}>
          <Text.Heading variant="body">{t('balance.sum.total')}</Text.Heading>
          <BalanceHideButton Button={ButtonPlainPrimary} testID="BalanceHide" />
        </View>
        <View style={styles.figure}>
          {isLoading ? (
            <Skeleton>
              <BoneHeading style={{ width: 180 }} type="h1" />
            </Skeleton>
          ) : (
            // A new element for the mask: digits that roll away could still be read.
            <TextNumber
              adjustsFontSizeToFit
              color="textHead"
              key={String(isBalanceHidden)}
              numberOfLines={1}
              style={styles.total}
              testID="LiteTotal"
              variant="h1"
            >
              {maybeHide(formatAmount(balance, money))}
            </TextNumber>
          )}
          <Pressable
            accessibilityLabel={`${t('lite.displayCurrency.title')} ${currency}`}
            isControl
            onPress={liteDisplayCurrencyChoose}
            style={styles.currency}
            testID="LiteDisplayCurrency"
          >
            <Text color="textHead" font="InterMedium" variant="body-l">
              {currency}
            </Text>
            <Icon Icon={ChevronDown} size={16} />
          </Pressable>
        </View>
        <View style={styles.today}>
          {hasFailed ? <ButtonRetry onPress={queryFailedRefetch} size="s" /> : <LiteMainToday />}
        </View>
      </View>
    </ThemeProvider>
  );
}

/** The total, and what to do with it. */
export function LiteMainTotal() {
  // The provider inside LiteTotal covers only its own content, so the actions need this one to be
  // dark as well.
  return (
    <ThemeProvider value="dark">
      <View style={styles.block}>
        <LiteTotal />
        <LiteMainBalanceActions />
      </View>
    </ThemeProvider>
  );
}

/**
 * The minimum heights hold the rows open while their content changes between bones, figure, badge
 * and button, so what lies below doesn't jump. `total` may shrink, which leaves room for the
 * currency button beside a long figure.
 */
const styles = Styles.create({
  block: { paddingBottom: SPACE.l, paddingTop: SPACE.xl },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs, justifyContent: 'center' },
  figure: {
    alignItems: 'baseline',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'center',
    minHeight: 48,
  },
  total: { flexShrink: 1 },
  currency: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xxs },
  today: { alignItems: 'center', minHeight: 44, paddingTop: SPACE.xs },
});
