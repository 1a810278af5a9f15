/*
 * Draws the story's icons in one colour at a size that follows the frame, either bare or on a
 * round disc, and holds the tables that give products and steps their drawings. The lookups return
 * a drawing and not an element, so the caller chooses size and colour by handing it to one of the
 * two components. Both need the frame's scale; the disc also needs the palette context and throws
 * without it.
 */
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import Bot from 'lucide-react-native/icons/bot';
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Download from 'lucide-react-native/icons/download';
import FlaskConical from 'lucide-react-native/icons/flask-conical';
import Sparkles from 'lucide-react-native/icons/sparkles';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import UserPlus from 'lucide-react-native/icons/user-plus';
import Wallet from 'lucide-react-native/icons/wallet';
import Zap from 'lucide-react-native/icons/zap';
import { View } from 'react-native';
import { SvgMargin } from '#/features/products/productIcons';
import { Icon, type IconDrawing } from '#/shared/designSystem';
import { HighlightsProduct, HighlightsStep } from '../../core/api/highlightsEnums';
import { useHighlightsPalette } from './highlightsContexts';
import { useHighlightsFrame } from './highlightsFrame';

type HighlightsIconProps = {
  color: string;
  Icon: IconDrawing;
  /** In design points. */
  size: number;
};

/** Any icon of the app, flat and in one colour. */
export function HighlightsIcon({ color, Icon: Drawing, size }: HighlightsIconProps) {
  // An icon of size 24 is drawn 36 points large at a scale of 1.5. All four colour slots get the
  // same colour, so a drawing with several tones comes out flat.
  const { scale } = useHighlightsFrame();
  return (
    <Icon
      color={color}
      color2={color}
      color3={color}
      color4={color}
      Icon={Drawing}
      size={size * scale}
      strokeWidth={2}
    />
  );
}

/** The same on a disc of the slide's colours. */
export function HighlightsIconDisc({ Icon, size }: Omit<HighlightsIconProps, 'color'>) {
  // `size` is the icon's full size and also the disc's radius, so the disc is twice as wide as its
  // icon: size 20 at scale 1.5 gives a 30 point icon on a 60 point disc. `HighlightsIcon` scales
  // by itself and therefore gets the unscaled size.
  const { scale } = useHighlightsFrame();
  const { iconBackground, iconForeground } = useHighlightsPalette();
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: iconBackground,
        borderRadius: size * scale,
        height: 2 * size * scale,
        justifyContent: 'center',
        width: 2 * size * scale,
      }}
    >
      <HighlightsIcon color={iconForeground} Icon={Icon} size={size} />
    </View>
  );
}

const PRODUCTS: Record<HighlightsProduct, IconDrawing> = {
  [HighlightsProduct.AutoInvest]: CalendarSync,
  [HighlightsProduct.Bots]: Bot,
  [HighlightsProduct.Futures]: TrendingUp,
  [HighlightsProduct.Lending]: Zap,
  [HighlightsProduct.Margin]: SvgMargin,
  [HighlightsProduct.Zephra]: CreditCard,
  [HighlightsProduct.Referral]: UserPlus,
  [HighlightsProduct.Spot]: ChartCandlestick,
  [HighlightsProduct.Cognara]: Sparkles,
};

/**
 * Steps may share a drawing, so an icon doesn't tell which step it stands for.
 */
const STEPS: Record<HighlightsStep, IconDrawing> = {
  [HighlightsStep.AutoInvest]: Wallet,
  [HighlightsStep.Bot]: Zap,
  [HighlightsStep.Lending]: Zap,
  [HighlightsStep.Demo]: FlaskConical,
  [HighlightsStep.Deposit]: Download,
  [HighlightsStep.TopUp]: Download,
  [HighlightsStep.Invite]: UserPlus,
  [HighlightsStep.Kyc]: BadgeCheck,
  [HighlightsStep.PickAssets]: ChartCandlestick,
  [HighlightsStep.TakeProfit]: ChartCandlestick,
  [HighlightsStep.Cognara]: Sparkles,
};

/**
 * The table has an entry for the products known to the types. Undefined is for a value that comes
 * at run time without one, and callers have to allow for it.
 */
export function highlightsProductIcon(product: HighlightsProduct): IconDrawing | undefined {
  return PRODUCTS[product];
}

export function highlightsStepIcon(step: HighlightsStep): IconDrawing | undefined {
  return STEPS[step];
}
