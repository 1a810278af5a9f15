/*
 * Maps each home product to its picture, its accent colour and the name it has in analytics
 * events. The table is plain data built once when the module loads, and `HomeProductCell` reads it
 * by product id while drawing a tile. Pictures come from two sources, the lucide icons and the
 * app's own product drawings, and both fit the same `IconDrawing` type. Where a press leads is
 * decided elsewhere, in `ProductOpener`, so a new product needs an entry in both places.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Bot from 'lucide-react-native/icons/bot';
import Briefcase from 'lucide-react-native/icons/briefcase';
import Building from 'lucide-react-native/icons/building';
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import ChartLine from 'lucide-react-native/icons/chart-line';
import ChartPie from 'lucide-react-native/icons/chart-pie';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import Coins from 'lucide-react-native/icons/coins';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Gift from 'lucide-react-native/icons/gift';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import Handshake from 'lucide-react-native/icons/handshake';
import Hexagon from 'lucide-react-native/icons/hexagon';
import Landmark from 'lucide-react-native/icons/landmark';
import Layers from 'lucide-react-native/icons/layers';
import ListChecks from 'lucide-react-native/icons/list-checks';
import Network from 'lucide-react-native/icons/network';
import Pickaxe from 'lucide-react-native/icons/pickaxe';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import QrCode from 'lucide-react-native/icons/qr-code';
import Receipt from 'lucide-react-native/icons/receipt';
import Rocket from 'lucide-react-native/icons/rocket';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Store from 'lucide-react-native/icons/store';
import Target from 'lucide-react-native/icons/target';
import TicketCheck from 'lucide-react-native/icons/ticket-check';
import Trophy from 'lucide-react-native/icons/trophy';
import UserPlus from 'lucide-react-native/icons/user-plus';
import Users from 'lucide-react-native/icons/users';
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import Zap from 'lucide-react-native/icons/zap';
import {
  SvgBundles,
  SvgFutures,
  SvgKxVip,
  SvgMargin,
  SvgOverview,
  SvgQuickTransfer,
} from '#/features/products/productIcons';
import type { IconDrawing, ThemeColorName } from '#/shared/designSystem';
import type { HomeProduct } from './homeProducts';

/**
 * The three fields do not depend on the user or on the state of the app. Whatever varies, such as
 * a marker or a selection, is added by the tile.
 */
type Look = {
  /**
   * The component itself, not an element, so that the tile can choose the size and colours when it
   * draws it.
   */
  Icon: IconDrawing;
  /**
   * The name of a theme colour rather than its value. The tile looks it up in the current theme,
   * so the accent follows a change of theme. It colours both the second tone of the picture and
   * the short line beneath it.
   */
  badgeColor: ThemeColorName /** In events. */;
  /**
   * Kept apart from the product id, since the two often differ: `buyToken` is `trade_kxt` here and
   * `tournament` is `tradingCompetition`. Renaming an id leaves the events as they are, while a
   * change to this string splits a product's figures into an old and a new name.
   */
  productName: string;
};

/**
 * Lets each table entry fit on one line. `look('trade_kxt', 'accentLime', Coins)` gives an object
 * with `Icon` as `Coins`, `badgeColor` as `accentLime` and `productName` as `trade_kxt`.
 */
const look = (productName: string, badgeColor: ThemeColorName, Icon: IconDrawing): Look => ({
  Icon,
  badgeColor,
  productName,
});

/**
 * The `Record` type demands an entry for each `HomeProduct`, so a product added without a look
 * fails the type check. The tile relies on this: it destructures the entry straight away and has
 * no fallback for a missing one.
 */
export const HOME_PRODUCT_LOOKS: Record<HomeProduct, Look> = {
  activities: look('activities', 'accentBlue', ListChecks),
  affiliate: look('affiliate_program', 'accentGreen', Handshake),
  aml: look('aml', 'accentOrange', ShieldCheck),
  analytics: look('mobile_analytics', 'accentOrange', ChartPie),
  autoInvest: look('auto_invest', 'accentGreen', CalendarSync),
  boost: look('kxt_boost', 'accentLime', Zap),
  borrow: look('borrow', 'accentOrange', HandCoins),
  bots: look('trading_bots', 'accentBlue', Bot),
  bundles: look('bundles', 'accentGreen', SvgBundles),
  buyCrypto: look('buyCrypto', 'accentOrange', CirclePlus),
  buyToken: look('trade_kxt', 'accentLime', Coins),
  checks: look('checks', 'accentOrange', TicketCheck),
  codes: look('codes', 'accentOrange', QrCode),
  convert: look('convert', 'accentBlue', ArrowLeftRight),
  cryptoCard: look('crypto_card', 'accentOrange', CreditCard),
  futures: look('trade_futures', 'accentBlue', SvgFutures),
  giftCards: look('gift_card', 'accentOrange', Gift),
  grid: look('multi_limit', 'accentBlue', Layers),
  institutionalLoan: look('institutionalLoan', 'accentOrange', Landmark),
  launchpad: look('launchpad', 'accentGreen', Rocket),
  lending: look('lending', 'accentGreen', PiggyBank),
  margin: look('trade_margin', 'accentBlue', SvgMargin),
  markets: look('markets', 'accentBlue', ChartLine),
  miningPool: look('miningPool', 'accentViolet', Pickaxe),
  otc: look('otc', 'accentBlue', Briefcase),
  overview: look('kxt_overview', 'accentLime', SvgOverview),
  p2p: look('p2p_express', 'accentOrange', Users),
  predictions: look('predictions', 'accentBlue', Target),
  quickSend: look('quick_send', 'accentOrange', SvgQuickTransfer),
  referral: look('referral', 'accentGreen', UserPlus),
  spot: look('trade_spot', 'accentBlue', ChartCandlestick),
  tournament: look('tradingCompetition', 'accentBlue', Trophy),
  tradFi: look('trade_tradfi_futures', 'accentBlue', Building),
  vip: look('vip_program', 'accentOrange', SvgKxVip),
  kxCard: look('kx_card', 'accentOrange', WalletCards),
  kxNetwork: look('ostralis', 'accentViolet', Network),
  kxVessim: look('kx_vessim', 'accentViolet', Hexagon),
  ferrolot: look('ferrolot', 'accentViolet', Store),
  cognara: look('cognara', 'accentBlue', Sparkles),
  quillon: look('quillon', 'accentViolet', Receipt),
};
