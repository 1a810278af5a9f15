// The sections of the page that explains earning.
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Lock from 'lucide-react-native/icons/lock';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import Zap from 'lucide-react-native/icons/zap';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  BadgeSimple,
  BadgeSuccess,
  buttonPrimaryVariant,
  Card,
  type Color,
  CurrencyIcon,
  colorResolve,
  Divider,
  Icon,
  type IconDrawing,
  IconFramed,
  Pressable,
  SPACE,
  StyleBreakpoint,
  Styles,
  Text,
  ThemeProvider,
  useStyleBreakpoint,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { earnFilterTabsAvailable } from '../../core/earnPlanKinds';
import {
  EarnLandingCoinsImage,
  EarnLandingSecurityImage,
  EarnLandingTopSectionImage,
  GradientContainer,
} from './landingPictures';

/**
 * Lets a parent pass placement or background to a section without the section knowing its
 * surroundings.
 */
type Placed = { style?: StyleProp<ViewStyle> };

/**
 * Serves as the fixed width of the top picture on tablets and as the upper limit for the pictures
 * inside the benefit cards.
 */
const TABLET_PICTURE_WIDTH = 343;

/**
 * The pressed colour equals the resting one, so a press doesn't change the background.
 */
export const BlackButton = buttonPrimaryVariant('BlackButton', () => ({
  backgroundColor: 'accentBlack',
  backgroundColorPressed: 'accentBlack',
  contentColor: 'accentWhite',
}));

/**
 * On a tablet the picture is held to 343 and centred; at other breakpoints it takes the width of
 * the section.
 */
export function EarnLandingTopSection() {
  const isTablet = useStyleBreakpoint() === StyleBreakpoint.Tablet;
  return (
    <View style={styles.section}>
      <View style={[styles.topPicture, isTablet && styles.narrow]}>
        <EarnLandingTopSectionImage />
      </View>
      <Text variant="h1">{t('earn.v2.landing.topSection.title')}</Text>
      <Text>{t('earn.v2.landing.topSection.text')}</Text>
    </View>
  );
}

type PlanCellProps = Placed & {
  currency: CurrencyMeta;
  onPress: (ticker: string) => void;
  /**
   * The number without its sign, because the badge appends "%" itself: "5" is shown as the "up to"
   * words followed by 5%.
   */
  percent: string;
};

/**
 * The whole card is one button and reports the currency's ticker, so a parent can use the same
 * handler for each cell.
 */
export function EarnLandingPlanCell({ currency, onPress, percent, style }: PlanCellProps) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress(currency.ticker)}
      style={style}
      testID={`EarnLanding/plan/${currency.ticker}`}
    >
      <Card style={styles.line}>
        <View style={styles.offer}>
          <View style={styles.line}>
            <CurrencyIcon size={24} url={currency.image} />
            <Text variant="h4">{currency.name}</Text>
          </View>
          <BadgeSimple Badge={BadgeSuccess} size="l" text={`${t('earn.v2.upTo')} ${percent}%`} />
        </View>
        <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
      </Card>
    </Pressable>
  );
}

/**
 * The light theme is forced for this card, so the text colours inside resolve to their light
 * variants even when the app is in dark mode. Without the provider they would follow the app's
 * theme over the gradient.
 */
function EarnBenefitPassiveIncome() {
  return (
    <ThemeProvider value="light">
      <GradientContainer style={styles.gradient}>
        <View style={styles.picture}>
          <EarnLandingCoinsImage />
        </View>
        <Text variant="h1">{t('earn.v2.landing.passiveIncome.title')}</Text>
        <Text color="textHead">{t('earn.v2.landing.passiveIncome.text')}</Text>
      </GradientContainer>
    </ThemeProvider>
  );
}

function EarnBenefitEasyInteraction({ style }: Placed) {
  return (
    <Card style={style}>
      <IconFramed color="accentGreen" Icon={Zap} />
      <Text variant="h2">{t('earn.v2.easyInteraction.title')}</Text>
      <Text variant="body-l">{t('earn.v2.easyInteraction.text')}</Text>
    </Card>
  );
}

function EarnBenefitAssetSecurity({ style }: Placed) {
  return (
    <Card style={style}>
      <Text variant="h2">{t('earn.v2.assetSecurity.title')}</Text>
      <Text variant="body-l">{t('earn.v2.assetSecurity.text')}</Text>
      <View style={styles.picture}>
        <EarnLandingSecurityImage />
      </View>
    </Card>
  );
}

export function EarnLandingBenefitsSection({
  cellBackgroundColor = 'bgLayer1',
  style,
}: Placed & { cellBackgroundColor?: Color }) {
  // Resolved once here and given to the two plain cards. The gradient card doesn't receive it, so
  // cellBackgroundColor has no effect there.
  const cell = { backgroundColor: colorResolve(cellBackgroundColor, useTheme()) };
  return (
    <View style={[styles.section, style]}>
      <Text variant="h2">{t('earn.v2.landing.benefits.text')}</Text>
      <EarnBenefitPassiveIncome />
      <EarnBenefitEasyInteraction style={cell} />
      <EarnBenefitAssetSecurity style={cell} />
    </View>
  );
}

/**
 * The icons and texts pair up by position: Icon1 goes with firstItemText and Icon2 with
 * secondItemText. A single color tints both icons.
 */
type PlanProps = {
  backgroundColor?: Color;
  color: Color;
  firstItemText: string;
  Icon1: IconDrawing;
  Icon2: IconDrawing;
  secondItemText: string;
  text: string;
  title: string;
};

function Plan({
  backgroundColor = 'bgLayer1',
  color,
  firstItemText,
  Icon1,
  Icon2,
  secondItemText,
  text,
  title,
}: PlanProps) {
  const theme = useTheme();
  // A plain function that returns elements, not a component. It is called directly, so it mustn't
  // use hooks, and being recreated on each render doesn't remount anything. The shrinking style
  // lets long words wrap beside the icon instead of running out of the row.
  const itemRender = (drawing: IconDrawing, words: string) => (
    <View style={styles.line}>
      <Icon color={color} Icon={drawing} />
      <Text style={styles.shrinking} variant="body-l">
        {words}
      </Text>
    </View>
  );
  return (
    <Card style={{ backgroundColor: colorResolve(backgroundColor, theme) }}>
      <Text variant="h2">{title}</Text>
      <Text variant="body-l">{text}</Text>
      <Divider />
      {itemRender(Icon1, firstItemText)}
      {itemRender(Icon2, secondItemText)}
    </Card>
  );
}

/**
 * Keyed by plan kind. Each kind that earnFilterTabsAvailable can return needs an entry here, and
 * also its own set of translation keys, since the section below builds those from the same name.
 */
const LOOKS = {
  fixed: { color: 'accentBlue', Icon1: Lock, Icon2: TrendingUp },
  flex: { color: 'accentGreen', Icon1: ArrowUpFromLine, Icon2: CalendarCheck },
};

/**
 * The cards follow the order of the available kinds, and a kind that isn't available gets no card.
 * For "flex" the first line pairs ArrowUpFromLine with the text under compare.flex.first.
 */
export function EarnLandingComparePlansSection() {
  return (
    <View style={styles.section}>
      <Text variant="h2">{t('earn.v2.landing.compare.title')}</Text>
      <Text>{t('earn.v2.landing.compare.text')}</Text>
      {earnFilterTabsAvailable().map((kind) => (
        <Plan
          {...LOOKS[kind]}
          firstItemText={t(`earn.v2.landing.compare.${kind}.first`)}
          key={kind}
          secondItemText={t(`earn.v2.landing.compare.${kind}.second`)}
          text={t(`earn.v2.landing.compare.${kind}.text`)}
          title={t(`earn.v2.plans.${kind}`)}
        />
      ))}
    </View>
  );
}

/**
 * The picture style combines full width with a maximum: in a space 300 wide the picture box takes
 * 300, and in one 600 wide it stops at 343 and is centred.
 */
const styles = Styles.create({
  section: { gap: SPACE.m },
  topPicture: { marginBottom: SPACE.m },
  narrow: { alignSelf: 'center', width: TABLET_PICTURE_WIDTH },
  picture: { alignSelf: 'center', maxWidth: TABLET_PICTURE_WIDTH, padding: SPACE.s, width: '100%' },
  gradient: { gap: SPACE.m, padding: SPACE.l },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  offer: { alignItems: 'flex-start', flex: 1, gap: SPACE.s },
  shrinking: { flexShrink: 1 },
});
