/*
 * Shows the worth of the user's funds in the stable currency, an approximate fiat equivalent under
 * it, and buttons to deposit, buy and open analytics. Both figures read the same total balance
 * view in two currencies and go through one helper that formats and then masks them. Loading
 * replaces the figures alone, so the title, the hide switch and the buttons stay in place
 * meanwhile. Feature flags decide whether the deposit and buy buttons appear.
 */
import ChartPie from 'lucide-react-native/icons/chart-pie';
import { View } from 'react-native';
import { BalanceHideButton } from '#/features/balance/components/BalanceHideButton';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useCurrencyBalance } from '#/features/balance/core/useCurrencyBalance';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { queryFailedRefetch } from '#/shared/api/core/query/queryClient';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useCurrencyRatesLive } from '#/shared/currency/core/useCurrencyRatesLive';
import {
  BaseBone,
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonPrimaryWhite,
  ButtonRetry,
  ButtonSimple,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  TextNumber,
} from '#/shared/designSystem';
import { envFiat } from '#/shared/env/utils/envRegion';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { homeAnalyticsButton } from '../core/homeAnalyticsButton';
import {
  homeCaptureDashboardAnalyticsClick,
  homeCaptureDashboardButtonClick,
} from '../utils/analytics/homeCapture';
import { ButtonSecondaryFilledWhite, HOME_TEXT_SOFT } from './onGradient';

/**
 * The bones stand for the two lines of figures: a tall one for the total and, on request, a thin
 * centred one for the equivalent, 60% of 104 or about 62 wide.
 */
function HomeWelcomeSectionTotalSkeleton({ showEquivalent }: { showEquivalent: boolean }) {
  return (
    <Skeleton style={styles.skeleton}>
      <BaseBone style={{ borderRadius: RADIUS.s, height: 36 }} />
      {showEquivalent && <BaseBone style={styles.equivalentBone} />}
    </Skeleton>
  );
}

/**
 * Deposit and buy share the free width of the row equally, while analytics keeps its own size.
 * With both features hidden, the analytics button remains alone in the centre.
 */
function HomeWelcomeSectionTotalButtons() {
  const navigation = useNavigation();
  const { cryptoBuy, deposit } = useAppFeatures();
  // Like the other two handlers, this captures the click first and navigates second.
  const depositOpen = () => {
    homeCaptureDashboardButtonClick({ action: 'deposit' });
    navigation.navigate('DepositSelect');
  };
  const buy = () => {
    homeCaptureDashboardButtonClick({ action: 'buy' });
    buyCryptoPopToConvert(navigation, { type: ConvertType.Buy });
  };
  // Opens the Total tab, which matches the figure shown above the button.
  const analyse = () => {
    homeCaptureDashboardAnalyticsClick();
    navigation.navigate('Analytics', { tab: AnalyticsTab.Total });
  };
  // The analytics button is attached to homeAnalyticsButton, a ref imported from another module,
  // so code beyond this component depends on it being rendered here.
  return (
    <View style={styles.buttons}>
      {featureIsVisible(deposit) && (
        <ButtonSimple
          Button={ButtonPrimaryWhite}
          onPress={depositOpen}
          size="m"
          style={styles.button}
          testID="HomeDeposit"
          text={t('home.section.welcome.deposit.action')}
        />
      )}
      {featureIsVisible(cryptoBuy) && (
        <ButtonSimple
          Button={ButtonSecondaryFilledWhite}
          onPress={buy}
          size="m"
          style={styles.button}
          testID="HomeBuy"
          text={t('home.total.buy')}
        />
      )}
      <ButtonIcon
        accessibilityLabel={t('home.product.analytics')}
        Button={ButtonSecondaryFilledWhite}
        Icon={ChartPie}
        onPress={analyse}
        ref={homeAnalyticsButton}
        size="m"
        testID="HomeAnalytics"
      />
    </View>
  );
}

/** What all the user's funds are worth, at live prices. */
export function HomeWelcomeSectionTotal({ isLoading }: { isLoading: boolean }) {
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  // The result is ignored because the hook is called for what it does while this section is
  // mounted. It looks unused but belongs to keeping the figures at live prices.
  useCurrencyRatesLive();
  const total = useCurrencyBalance(BalanceViewType.Total, CURRENCY_STABLE);
  // The fiat currency is asked for again when the amount is printed, so the conversion and the
  // currency label have the same source.
  const inFiat = useCurrencyBalance(BalanceViewType.Total, envFiat());
  // Masking comes last, on the finished text. Any further amount shown here should go through this
  // helper too, or it would stay readable while balances are hidden.
  const textOf = (amount: number | undefined, currency: string) =>
    maybeHide(formatMoney(amount, currency, { exact: true, prec: 2 }));
  const totalText = textOf(total.balance, CURRENCY_STABLE);
  // The skeleton shows while either the parent or the total itself is loading; the fiat figure is
  // not waited for and joins when it has a value. A failed total still prints its text, with a
  // retry next to it. The double negation drops the equivalent for both undefined and zero, and
  // keeps a bare 0 from being rendered outside a Text, which React Native does not allow.
  return (
    <View style={styles.block}>
      <View style={styles.title}>
        <Text.Heading variant="body" color={HOME_TEXT_SOFT}>
          {t('balance.sum.total')}
        </Text.Heading>
        <BalanceHideButton Button={ButtonPlainPrimary} testID="HomeBalanceHide" />
      </View>
      <View style={styles.figures}>
        {isLoading || total.isLoading ? (
          <HomeWelcomeSectionTotalSkeleton showEquivalent />
        ) : (
          <>
            {/* A new element for the mask: digits that roll away could still be read. */}
            <TextNumber
              adjustsFontSizeToFit
              color="accentWhite"
              key={String(isBalanceHidden)}
              numberOfLines={1}
              testID="HomeTotal"
              variant="h1"
            >
              {totalText}
            </TextNumber>
            {total.hasFailed && (
              <ButtonRetry
                Button={ButtonSecondaryFilledWhite}
                onPress={queryFailedRefetch}
                size="s"
              />
            )}
            {!!inFiat.balance && (
              <Text color={HOME_TEXT_SOFT}>≈ {textOf(inFiat.balance, envFiat())}</Text>
            )}
          </>
        )}
      </View>
      <HomeWelcomeSectionTotalButtons />
    </View>
  );
}

/**
 * The minimum height of the figures keeps the buttons from jumping when the skeleton gives way to
 * text or when the fiat line is absent, as long as the content fits in 88.
 */
const styles = Styles.create({
  block: { alignItems: 'center', paddingTop: SPACE.s },
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  figures: { alignItems: 'center', alignSelf: 'stretch', minHeight: 88, paddingTop: SPACE.xxs },
  skeleton: { gap: SPACE.m, opacity: 0.4, paddingTop: SPACE.xs, width: 104 },
  equivalentBone: { alignSelf: 'center', borderRadius: RADIUS.xs, height: 10, width: '60%' },
  buttons: {
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'center',
    maxWidth: 400,
    width: '100%',
  },
  button: { flex: 1 },
});
