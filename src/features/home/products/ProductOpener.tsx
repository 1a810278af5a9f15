/*
 * Turns a press on a product tile into navigation, a web page or a modal. Some products lead to
 * different screens depending on what the user already has, so queries for those products run
 * ahead of the press while their tiles are listed. `useActions` builds one action per product from
 * these answers, the login state and the feature flags. `ProductOpener` takes each request object,
 * gives a query that is still awaited a short time to answer, then runs the action once. Failures
 * of an action go to `actionErrorReport`.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { useActivitiesIntroSeen } from '#/features/activities/core/activitiesStore';
import { affiliateSettingsQuery } from '#/features/affiliate/core/api/affiliateSettings';
import { BorrowTab } from '#/features/borrow/core/borrowEnums';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { cryptoCardAccountsQuery } from '#/features/cryptoCard/core/api/cryptoCardAccounts';
import { cryptoCardAccountIsOpened } from '#/features/cryptoCard/core/cryptoCardAccountRules';
import {
  KX_CARD_PAGE,
  kxCardIsReceived,
  kxCardStatusQuery,
} from '#/features/kxCard/core/kxCardStatus';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import { miningPoolAccountsQuery } from '#/features/miningPool/core/api/miningPoolAccounts';
import {
  useAutoInvestNavigation,
  useBundlesNavigation,
  useChecksNavigation,
  useGiftCardNavigation,
  useKxCodeNavigation,
  useKxtBoostNavigation,
  useLendingNavigation,
  useQuickTransferNavigation,
} from '#/features/products/productNavigation';
import { vessimDashboardQuery } from '#/features/vessim/core/vessimDashboardQuery';
import { browserOpen } from '#/platform/browserOpen';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { cryptoCardNavigateToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { CURRENCY_KXT, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import type { EnvRegion } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';
import { languageGet } from '#/shared/localization/t';
import type { BareRouteName, Routes } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { HomeProduct } from './homeProducts';

/** How long a press waits for the query that decides where it leads. */
const STANDING_WAIT = 1_000;

/** One press on a tile. */
export type ProductRequest = { product: HomeProduct };

const ActivitiesInfoModal = modalLazy(() =>
  import('#/features/activities/components/ActivitiesInfoModal').then((m) => m.ActivitiesInfoModal),
);

const FERROLOT_PATHS: Record<string, string> = { es: '/es', pl: '/ua', tr: '/tr', uk: '/ua' };
const QUILLON_PATHS: Record<string, string> = { es: '/es', uk: '/uk' };

/** The queries that decide where the tiles of `products` lead. */
function useStandings(products: HomeProduct[]) {
  // The hooks below run on each render whatever the tiles are, as hooks must. This flag is what
  // keeps a product that is not listed from causing a request.
  const askedFor = (product: HomeProduct) => ({ enabled: products.includes(product) });
  /** Their own screens follow them. */
  const readOnce = (product: HomeProduct) => ({
    ...askedFor(product),
    refetchInterval: false as const,
  });
  return {
    affiliate: useQuery(affiliateSettingsQuery(), askedFor('affiliate')),
    cryptoCard: useQuery(cryptoCardAccountsQuery(), askedFor('cryptoCard')),
    kxCard: useQuery(kxCardStatusQuery(), readOnce('kxCard')),
    kxVessim: useQuery(vessimDashboardQuery(), readOnce('kxVessim')),
    miningPool: useQuery(miningPoolAccountsQuery(), readOnce('miningPool')),
  };
}

/**
 * The record is rebuilt on each render, so each action reflects the answers known at that moment.
 * Several entries call hooks of their own, so the record must be built in full and none of these
 * entries may become conditional.
 */
function useActions(
  standings: ReturnType<typeof useStandings>,
): Record<HomeProduct, () => unknown> {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  const { introSeen, markIntroSeen } = useActivitiesIntroSeen();

  const screen = (name: BareRouteName) => () => navigation.navigate(name);
  // Login is checked when the action is built, not when it runs. A guest is sent to `otherwise`,
  // which is the login screen unless the entry names another, as `otc` does.
  const forUser = (open: () => unknown, otherwise: BareRouteName = 'Login') =>
    isLoggedIn ? open : screen(otherwise);
  const trade = (mode: TradeTab) => () =>
    navigation.popTo('Tabs', { screen: 'Trade', params: { mode } });
  const convert = (params: Routes['Convert']) => () => buyCryptoPopToConvert(navigation, params);
  // A language without an entry in `paths` adds nothing, so the site opens at its base address.
  // For `ferrolot`, `es` adds `/es` and `de` adds nothing.
  const site =
    (name: keyof EnvRegion['sites'], paths: Record<string, string> = {}) =>
    () =>
      browserOpen(envRegion().sites[name] + (paths[languageGet()] ?? ''));

  return {
    activities: forUser(async () => {
      // The intro is marked as seen after the modal has closed. If presenting it throws, the mark
      // and the navigation are both skipped, and the intro appears again on the next press.
      if (!introSeen) await modalPresent(ActivitiesInfoModal, undefined);
      markIntroSeen();
      navigation.navigate('Activities');
    }),
    affiliate: screen(
      standings.affiliate.data?.hasProfile ? 'AffiliateProgram' : 'AffiliateLanding',
    ),
    aml: screen('AmlCheckCreate'),
    analytics: () => navigation.navigate('Analytics', { tab: AnalyticsTab.Account }),
    autoInvest: useAutoInvestNavigation(),
    boost: useKxtBoostNavigation(),
    borrow: forUser(() => navigation.navigate('Borrow', { tab: BorrowTab.New })),
    bots: trade(TradeTab.Bots),
    bundles: useBundlesNavigation(),
    buyCrypto: convert({ type: ConvertType.Buy }),
    buyToken: convert({ from: CURRENCY_STABLE, to: CURRENCY_KXT, type: ConvertType.Convert }),
    checks: useChecksNavigation(),
    codes: useKxCodeNavigation(),
    cognara: forUser(screen('Cognara')),
    convert: convert({ type: ConvertType.Convert }),
    cryptoCard: standings.cryptoCard.data?.some(cryptoCardAccountIsOpened)
      ? () => cryptoCardNavigateToDashboard(navigation)
      : screen('CryptoCardLanding'),
    ferrolot: site('ferrolot', FERROLOT_PATHS),
    futures: trade(TradeTab.Futures),
    giftCards: useGiftCardNavigation(),
    grid: screen('Grid'),
    institutionalLoan: forUser(screen('InstitutionalLoan')),
    // The page tells holders, too, to order a card. Until it is known who is one, the card's screen waits.
    kxCard:
      featureIsEnabled(features.kxcard) &&
      (standings.kxCard.data ? kxCardIsReceived(standings.kxCard.data) : isLoggedIn)
        ? screen('KxCardMain')
        : () => navigation.navigate('WebView', KX_CARD_PAGE),
    kxNetwork: site('ostralis'),
    kxVessim: screen(standings.kxVessim.data?.vessim ? 'VessimDashboard' : 'VessimCreate'),
    launchpad: screen('LaunchpadMain'),
    lending: useLendingNavigation(),
    margin: trade(TradeTab.Margin),
    markets: () => navigation.popTo('Tabs', { screen: 'Markets' }),
    miningPool: screen(
      standings.miningPool.data?.length ? 'MiningPoolDashboard' : 'MiningPoolLanding',
    ),
    otc: forUser(screen('Otc'), 'AuthLanding'),
    overview: screen('TokenLanding'),
    p2p: screen('P2P'),
    predictions: screen('Predictions'),
    quickSend: useQuickTransferNavigation(),
    quillon: site('quillon', QUILLON_PATHS),
    referral: screen('ReferralDashboard'),
    spot: trade(TradeTab.Spot),
    tournament: screen('TradingCompetition'),
    tradFi: trade(TradeTab.TradFi),
    vip: screen('VipProgram'),
  };
}

/** Draws nothing: opens the product of each new request. */
export function ProductOpener({
  products,
  request,
}: {
  products: HomeProduct[];
  request: ProductRequest | undefined;
}): null {
  const navigation = useNavigation();
  const standings = useStandings(products);
  const actions = useActions(standings);
  // The wider type allows a lookup by any product. Those without a query give undefined and so
  // open without a wait.
  const queries: Partial<Record<HomeProduct, { failureCount: number; isLoading: boolean }>> =
    standings;
  const query = request && queries[request.product];
  // A card holder must not get the page that advertises the card, only because the press was quick.
  const wait = query && queryIsAwaited(query) ? STANDING_WAIT : 0;
  // Remembers the request object, not the product. A second press on the same tile therefore has
  // to come as a new object, or it is taken as already done.
  const done = useRef<ProductRequest>(undefined);

  // An effect event sees the values of the latest render, so an action run after the wait uses the
  // answers that came in meanwhile. The focus check drops the press if the user has moved to
  // another screen by then.
  const open = useEffectEvent(async ({ product }: ProductRequest) => {
    if (navigation.isFocused()) await actions[product]();
  });
  useEffect(() => {
    // `wait` may still change after the product was opened, which runs this effect again. The
    // check keeps that from opening it twice.
    if (!request || done.current === request) return;
    // The request is marked as done when it runs, not when the timer is set. Otherwise a timer
    // cleared by a change of `wait` would leave the press without any effect.
    const run = () => {
      done.current = request;
      open(request).catch(actionErrorReport);
    };
    if (wait === 0) return run();
    // Say the query answers after 300 ms: `wait` falls to 0, the cleanup clears this timer and the
    // effect opens the product at once. With no answer, it opens after 1,000 ms with what is
    // known, which for `cryptoCard` is the landing page.
    const timer = setTimeout(run, wait);
    return () => clearTimeout(timer);
  }, [request, wait]);
  return null;
}
