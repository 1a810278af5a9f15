/*
 * Supplies the pages that the search can lead to, each with a label, keywords and a ready
 * callback. The main hook lists them as short rows, drops those that the login state, the app mode
 * or the features rule out, and only then translates the rest by their ids. The products page
 * comes from a hook of its own, so that a caller can place it apart from the others. Matching
 * against the typed text is left to the caller.
 */
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import ChartLine from 'lucide-react-native/icons/chart-line';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import Headset from 'lucide-react-native/icons/headset';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import ScrollText from 'lucide-react-native/icons/scroll-text';
import Settings from 'lucide-react-native/icons/settings';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import UserPlus from 'lucide-react-native/icons/user-plus';
import Wallet from 'lucide-react-native/icons/wallet';
import { subAccountIsSwitchOnly } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import type { IconDrawing } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BareRouteName } from '#/shared/navigation/core/routes';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import type { FeatureKey } from '#/shared/other/features/FeatureMap';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

export type GlobalSearchPage = {
  /**
   * For the pages of the main list it is also the last part of the translation keys.
   */
  id: string;
  Icon: IconDrawing;
  label: string;
  /**
   * Split from one translated string at the commas and not trimmed: "a, b" would give "a" and "
   * b".
   */
  keywords: string[];
  /** The keyword that has found it, if its name didn't. */
  foundBy?: string;
  /**
   * Takes no arguments, so whoever shows the page needn't know its route or parameters.
   */
  navigate: () => void;
};

/** The way to what has no page of its own in the search, such as bots and gift cards. */
export function useGlobalSearchProducts(): GlobalSearchPage {
  const navigation = useNavigation();
  return {
    id: 'products',
    Icon: LayoutGrid,
    label: t('globalSearch.products'),
    keywords: t('globalSearch.keywords.products').split(','),
    navigate: () => navigation.navigate('Products'),
  };
}

/**
 * The positions carry the meaning: the filter below reads the third and the mapping skips it.
 */
type Entry = [id: string, Icon: IconDrawing, isVisible: boolean, navigate: () => void];

/** The pages that the user can be led to, in the order in which they are offered. */
export function useGlobalSearchPages(): GlobalSearchPage[] {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const isLoggedIn = useIsLoggedIn();
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  const user = useUser().data;
  // Needs a login as well as a visible feature, so a guest isn't led to deposits or withdrawals
  // even where these are switched on.
  const has = (feature: FeatureKey) => isLoggedIn && featureIsVisible(features[feature]);
  // Returns a callback and navigates by name alone, so it suits routes that are opened without
  // parameters.
  const screen = (name: BareRouteName) => () => navigation.navigate(name);
  const convert = (type: ConvertType) => () => buyCryptoPopToConvert(navigation, { type });

  // The order here is the order on the screen, as filtering and mapping keep it. Convert, settings
  // and support are there for everybody; markets are left out in Lite mode, and buying depends on
  // its feature but not on a login. The 2FA page waits for the user's data: until then `!!user` is
  // false and the row is missing.
  const entries: Entry[] = [
    ['markets', ChartLine, !isLite, () => navigation.popTo('Tabs', { screen: 'Markets' })],
    ['convert', ArrowLeftRight, true, convert(ConvertType.Convert)],
    ['buyCrypto', CirclePlus, featureIsVisible(features.cryptoBuy), convert(ConvertType.Buy)],
    ['earn', PiggyBank, has('earn'), () => earnNavigateTo(navigation)],
    ['deposit', ArrowDownToLine, has('deposit'), screen('DepositSelect')],
    ['withdraw', ArrowUpFromLine, has('withdraw'), screen('WithdrawalSelect')],
    ['balance', Wallet, isLoggedIn, () => balancePopTo(navigation)],
    ['history', ScrollText, isLoggedIn, () => historyNavigate(navigation)],
    ['settings', Settings, true, screen('Account')],
    ['twoFa', ShieldCheck, !!user && !subAccountIsSwitchOnly(user), screen('Account2FA')],
    ['referral', UserPlus, has('referral'), screen('ReferralDashboard')],
    ['support', Headset, true, screen('Support')],
  ];
  // A new row needs two translations: the id `earn` reads `globalSearch.page.earn` for the label
  // and `globalSearch.keywords.earn` for the keywords.
  return entries
    .filter(([, , isVisible]) => isVisible)
    .map(([id, Picture, , navigate]) => ({
      id,
      Icon: Picture,
      label: t(`globalSearch.page.${id}`),
      keywords: t(`globalSearch.keywords.${id}`).split(','),
      navigate,
    }));
}
