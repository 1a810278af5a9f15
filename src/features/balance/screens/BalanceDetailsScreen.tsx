/*
 * Shows one currency in one view of the balance, from its total down to the markets that trade it.
 * The screen reads the ticker and the view from the route, rules out a logged-out user and an
 * unknown currency, and then waits for the currency, the balance and the market list. Only then
 * does it mount the details, which pick their sections by view, by offered features and by funds
 * held. Hiding amounts goes through a shared store, so the header needs no state of its own.
 */
import Clock from 'lucide-react-native/icons/clock';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheGetValues } from '#/features/markets/core/market/marketCache';
import { marketMetaIsTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { TarnwickAssetSection } from '#/features/tarnwick/components/tarnwickSections';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceStoreToggleBalanceHidden } from '#/shared/currency/balance/balanceStore';
import { type BalanceTotal, balanceTotalCacheEntry } from '#/shared/currency/balance/balanceTotal';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { CURRENCY_BONUS, CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertError,
  BaseBone,
  BoneHeading,
  BoneText,
  ButtonIcon,
  ButtonPlainSecondary,
  LoadFailed,
  Pressable,
  RADIUS,
  Screen,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  featureGetCodeCreation,
  featureIsCollateralHidden,
} from '#/shared/other/features/featureCombined';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { BalanceHideButton } from '../components/BalanceHideButton';
import { BlurredCircle } from '../components/BlurredCircle';
import { BalanceBonusAlert, BalanceBonusList } from '../components/details/bonusSections';
import {
  BalanceOnBotsSection,
  OnBalanceSection,
  OnCollateralSection,
  OnProductsSection,
  OnTradeSection,
} from '../components/details/breakdownSections';
import { MarketSection } from '../components/details/MarketSection';
import {
  BalanceExplorersSection,
  BoostSection,
  CodesSection,
  LendingSection,
} from '../components/details/shortcutSections';
import { TotalDetailsSection } from '../components/details/TotalDetailsSection';
import { BalanceViewType, balanceViewFromParam } from '../core/balanceView';
import { codeCanBeCreatedWithCurrency } from '../core/codeCreation';

/**
 * The cap is on both groups of markets together, not on each.
 */
const MARKETS_SHOWN = 6;

/**
 * The whole title toggles the hiding of amounts, as a larger target for touch. It has no role and
 * takes no focus, which leaves the button inside as the control for keyboards and assistive
 * technology.
 */
function BalanceDetailsHeader() {
  return (
    <Pressable
      accessibilityRole="none"
      focusable={false}
      onPress={balanceStoreToggleBalanceHidden}
      style={styles.title}
    >
      <Text.Heading variant="h4">{t('balance.title.total')}</Text.Heading>
      <BalanceHideButton testID="BalanceDetailsHeaderHide" />
    </Pressable>
  );
}

function BalanceHistoryButton() {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('balance.action.history')}
      Button={ButtonPlainSecondary}
      Icon={Clock}
      onPress={() => historyNavigate(navigation, { tab: 'main' })}
      size="s"
      testID="History"
    />
  );
}

type BalanceDelistedAlertProps = { delistedAt: number; style?: StyleProp<ViewStyle> };

/**
 * Serves both before and after the delisting; just the wording changes.
 */
function BalanceDelistedAlert({ delistedAt, style }: BalanceDelistedAlertProps) {
  // The moment comes in seconds, while JavaScript dates count milliseconds, hence the conversion.
  const end = dateFromSeconds(delistedAt);
  const date = dateFormat(end, { unit: TimeUnit.Day });
  // The exact moment decides, though the text names just the day. With an end at 12:00, a render
  // at 10:00 on that day still announces the delisting, and one at 12:00 sharp reports it as done.
  // The clock is read on render, so an open screen changes its wording with the next render.
  const isOver = end <= dateNow();
  return (
    <AlertError style={style} testID="BalanceDelistedAlert">
      <AlertError.Text>
        {t(isOver ? 'balance.details.delisted' : 'balance.details.delisting', { date })}
      </AlertError.Text>
    </AlertError>
  );
}

/** The markets on which the currency is traded, then those on which it pays. */
function useCurrencyMarkets(ticker: string, mode: TradeMode): string[] {
  const offered = marketCacheGetValues(useQuery(marketListQuery()).data).filter((market) =>
    marketMetaIsTradeMode(market, mode),
  );
  // The order matters twice. The cut comes after the joining, so 4 markets of the first group
  // leave room for 2 of the second, and 6 or more leave none. The first market of the result is
  // also the one handed to the total section.
  return [
    ...offered.filter(({ stockTicker }) => stockTicker === ticker),
    ...offered.filter(({ moneyTicker }) => moneyTicker === ticker),
  ]
    .slice(0, MARKETS_SHOWN)
    .map(({ market }) => market);
}

type DetailsProps = { currency: CurrencyMeta; entry: BalanceTotal[string]; type: BalanceViewType };

/**
 * Mounted once the currency and its balance entry are there, so neither is checked for absence
 * here. The market list may still be missing if it failed to load; the market section is then left
 * out.
 */
function Details({ currency, entry, type }: DetailsProps) {
  const { delistedAt, isFiat, ticker } = currency;
  const features = useAppFeatures();
  const user = useUser().data;
  // Only the margin view lists margin markets. All others, the total included, list spot markets.
  const mode = type === BalanceViewType.Margin ? TradeMode.Margin : TradeMode.Spot;
  const markets = useCurrencyMarkets(ticker, mode);
  // Only an absent figure becomes zero. Null passes through, because it marks a figure that can't
  // be told at the moment; a plain ?? '0' would show it as an empty balance.
  const amount = entry[type] === undefined ? '0' : entry[type];

  /** The total takes in every balance that is offered or holds something. */
  const covers = (view: BalanceViewType, isOffered = true) =>
    type === view || (type === BalanceViewType.Total && (isOffered || hasBalance(entry[view])));
  // Both must hold: the feature is visible, and the currency suits this user. The user may still
  // be undefined here while it loads.
  const canMakeCode =
    featureIsVisible(featureGetCodeCreation(features)) &&
    codeCanBeCreatedWithCurrency(currency, user);

  // The bonus currency swaps all the usual sections for its own two. For the others, a view shows
  // its own section even when that product isn't offered, while the total asks for an offer or
  // funds. A fiat currency, for example, gets the collateral section in the total view only if
  // something lies there, but gets it in the margin view regardless.
  return (
    <>
      <TotalDetailsSection amount={amount} currency={currency} market={markets[0]} type={type} />
      {!!delistedAt && <BalanceDelistedAlert delistedAt={Number(delistedAt)} />}
      {ticker === CURRENCY_BONUS ? (
        <>
          <BalanceBonusAlert />
          <BalanceBonusList />
        </>
      ) : (
        <>
          {covers('main') && <OnBalanceSection amount={entry.main} ticker={ticker} />}
          {covers('spot') && <OnTradeSection amount={entry.spot} ticker={ticker} />}
          {covers('margin', !isFiat && !featureIsCollateralHidden(features)) && (
            <OnCollateralSection amount={entry.margin} ticker={ticker} />
          )}
          {type === BalanceViewType.Total && (
            <OnProductsSection earn={entry.earn} hold={entry.hold} ticker={ticker} />
          )}
          {covers('bots', featureIsVisible(features.tradingBot)) && (
            <BalanceOnBotsSection ticker={ticker} />
          )}
          {ticker === CURRENCY_KXT && <BoostSection />}
          <TarnwickAssetSection ticker={ticker} />
          <LendingSection ticker={ticker} />
          {canMakeCode && <CodesSection ticker={ticker} />}
          <BalanceExplorersSection ticker={ticker} />
          {markets.length > 0 && <MarketSection markets={markets} mode={mode} />}
        </>
      )}
    </>
  );
}

/**
 * Bones for the icon, name, amount and first cards, laid out roughly like the details so that the
 * content doesn't jump when it arrives.
 */
function DetailsSkeleton() {
  return (
    <Skeleton>
      <View style={styles.bones}>
        <BaseBone style={{ borderRadius: 24, height: 48, width: 48 }} />
        <BoneText style={{ width: 140 }} />
        <BoneHeading style={{ width: 220 }} type="h1" />
        <BaseBone style={styles.cardBone} />
        <BaseBone style={styles.cardBone} />
      </View>
    </Skeleton>
  );
}

/** One currency in one view of the balance. */
export function BalanceDetailsScreen() {
  const theme = useTheme();
  const { name, params } = useRoute<'BalanceDetails'>();
  // Balances are looked up by this ticker as a key, so a route parameter in lower case has to be
  // raised first.
  const ticker = params.ticker.toUpperCase();
  const currency = useCurrencyMeta(ticker);
  // A currency absent from the loaded balances gets an entry made from its ticker. Without that
  // fallback the data would stay undefined after a successful load, and the skeleton would never
  // give way.
  const balance = useQueryRealtime(balanceTotalQuery(), {
    select: (balances) => balances[ticker] ?? balanceTotalCacheEntry(ticker),
  });
  // Whether there is a button for trading decides where the others stand.
  const areMarketsKnown = !useQuery(marketListQuery()).isLoading;

  // This return has to stay below the hooks above, since React needs the same hooks in the same
  // order on each render.
  if (!useIsLoggedIn()) {
    return (
      <>
        <NavigationHeader />
        <ScreenStateNotAuthorized
          text={t('balances.state.auth.text')}
          title={t('balances.state.auth.title')}
        />
      </>
    );
  }
  // Success is checked too, because the data is just as empty while the currency loads or after a
  // failure, and neither means that it doesn't exist.
  if (currency.isSuccess && !currency.data) {
    return (
      <>
        <NavigationHeader />
        <ScreenStateNotFound title={t('currencySelect.empty')} />
      </>
    );
  }
  // Data is looked at before errors, so a failed refetch that leaves the earlier data in place
  // doesn't take the details away. The error state needs a failed currency or balance; a failed
  // market list ends the waiting without blocking the screen. Retrying asks for both queries
  // again, whichever one failed.
  return (
    <Screen testID={name}>
      <BlurredCircle color={theme.color.accentBlue} />
      <NavigationHeader background="transparent" right={<BalanceHistoryButton />}>
        <BalanceDetailsHeader />
      </NavigationHeader>
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        {currency.data && balance.data && areMarketsKnown ? (
          <Details
            currency={currency.data}
            entry={balance.data}
            type={balanceViewFromParam(params.type)}
          />
        ) : currency.isError || balance.isError ? (
          <LoadFailed
            onRetry={() => Promise.all([currency.refetch(), balance.refetch()])}
            title={t('balance.failed')}
          />
        ) : (
          <DetailsSkeleton />
        )}
      </Screen.Content>
    </Screen>
  );
}

const styles = Styles.create({
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  content: { gap: SPACE.s },
  bones: { alignItems: 'center', gap: SPACE.m },
  cardBone: { alignSelf: 'stretch', borderRadius: RADIUS.l, height: 96 },
});
