/*
 * Builds the actions offered for a currency, each as plain data: an icon, a flag, a callback and
 * the keys for test and title. The hook gathers the user, the currency and two optional sources,
 * and gives an empty list until the first two are there. After that it returns the same five
 * actions in a fixed order, with the unavailable ones marked by the flag, not removed. The convert
 * action has a builder of its own, which the search screen also uses for a whole pair.
 */
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import QrCode from 'lucide-react-native/icons/qr-code';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { amlCurrencyTicker } from '#/features/aml/core/amlCheck';
import { amlCurrencyListQuery } from '#/features/aml/core/api/amlChecks';
import { assetIsRestricted } from '#/features/balance/components/restricted/restrictedAsset';
import { codeCanBeCreatedWithCurrency } from '#/features/balance/core/codeCreation';
import { BorrowTab } from '#/features/borrow/core/borrowEnums';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { currencyIsEnabledForConvert } from '#/shared/currency/core/currencyMeta';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import type { IconDrawing } from '#/shared/designSystem';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureGetCodeCreation } from '#/shared/other/features/featureCombined';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

export type GlobalSearchQuickAction = {
  Icon: IconDrawing;
  /**
   * Inactive actions stay in the list, so whoever shows them has to look at this flag.
   */
  isActive: boolean;
  open: () => void;
  testID: string;
  /** Also names the action in events. */
  titleKey: string;
};

/**
 * A plain function and no hook, so it may be called after an early return or inside a condition;
 * navigation has to be passed in for that reason.
 */
export function quickActionConvert(
  navigation: StackNavigation,
  pair: { from: string; to?: string },
  isActive: boolean,
): GlobalSearchQuickAction {
  return {
    Icon: ArrowLeftRight,
    isActive,
    // With BTC and USDT the target gets both tickers and the convert type; with `to` left out, as
    // for a single currency, only the source side is given.
    open: () => buyCryptoPopToConvert(navigation, { ...pair, type: ConvertType.Convert }),
    testID: 'QuickActionConvert',
    titleKey: 'home.product.exchange',
  };
}

/** What a user can do with a currency. A source that isn't there, or failed, offers nothing. */
export function useQuickActions(ticker: string): GlobalSearchQuickAction[] {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const user = useUser().data;
  const currency = useCurrencyMeta(ticker).data;
  // Tests for the key and not for the amount: a balance of zero under the ticker still counts as
  // collateral. Undefined until the balances arrive, which the flag below turns into false.
  const collateral = useQueryRealtime(balanceCollateralQuery(), {
    select: (balances) => ticker in balances,
  }).data;
  // Asked for only once there is a user.
  const amlCurrencies = useQuery(amlCurrencyListQuery(), { enabled: !!user }).data;
  // Comes after all the hooks, whose order must not change between renders. The user and the
  // currency are needed by several actions, so nothing is offered without them, whereas a missing
  // collateral or AML list just leaves its own action inactive.
  if (!user || !currency) return [];

  // Each flag joins the feature's status with a condition on the currency, except for convert,
  // which asks the currency alone. Borrowing also leaves out CURRENCY_KXT, even if it is among the
  // collateral balances.
  return [
    {
      Icon: ShieldCheck,
      isActive:
        featureIsEnabled(features.aml) &&
        !!amlCurrencies?.some(({ value }) => amlCurrencyTicker(value) === ticker),
      // The one action of the five that doesn't pass the ticker on.
      open: () => navigation.navigate('AmlCheckCreate'),
      testID: 'QuickActionAml',
      titleKey: 'globalSearch.quickActions.tabs.aml',
    },
    {
      Icon: HandCoins,
      isActive: featureIsEnabled(features.borrow) && !!collateral && ticker !== CURRENCY_KXT,
      open: () => navigation.navigate('Borrow', { tab: BorrowTab.New, ticker }),
      testID: 'QuickActionBorrow',
      titleKey: 'globalSearch.quickActions.tabs.cryptoBorrow',
    },
    {
      Icon: QrCode,
      isActive:
        featureIsEnabled(featureGetCodeCreation(features)) &&
        codeCanBeCreatedWithCurrency(currency, user),
      open: () => navigation.navigate('CodeCreate', { ticker }),
      testID: 'QuickActionCode',
      titleKey: 'globalSearch.quickActions.tabs.createCode',
    },
    quickActionConvert(navigation, { from: ticker }, currencyIsEnabledForConvert(currency)),
    {
      Icon: ArrowDownToLine,
      isActive: featureIsEnabled(features.deposit) && !assetIsRestricted(user, 'deposit', ticker),
      open: () => navigation.navigate('Deposit', { ticker }),
      testID: 'QuickActionDeposit',
      titleKey: 'home.product.deposit',
    },
  ];
}
