// Why the token is worth having: its bonuses, and what its value stands on.
import BadgePercent from 'lucide-react-native/icons/badge-percent';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import QrCode from 'lucide-react-native/icons/qr-code';
import Rocket from 'lucide-react-native/icons/rocket';
import Send from 'lucide-react-native/icons/send';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Users from 'lucide-react-native/icons/users';
import { View, type ViewProps } from 'react-native';
import { Circle, Path, Rect } from 'react-native-svg';
import {
  colorWithOpacity,
  Drawing,
  type DrawingProps,
  Icon,
  type IconDrawing,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { fundingIsVisible } from '../../core/benefitBonuses';

/**
 * Both fields are optional because a row can lack its second bonus; Cell is then rendered with no
 * props at all.
 */
type Bonus = { icon?: IconDrawing; text?: string };

/**
 * Drops the bonuses of hidden features, translates the rest and cuts them into rows of two for the
 * grid. It calls a hook itself, so it has to run on each render of the component that uses it,
 * never behind a condition.
 */
function useEnjoyBonuses(): Bonus[][] {
  const features = useAppFeatures();
  // The order here is the order on screen. The name is the last part of the translation key, so a
  // new entry also needs a text under that key. Entries with a plain true don't depend on any
  // feature's status.
  const all: [name: string, icon: IconDrawing, isShown: boolean][] = [
    ['fees', BadgePercent, true],
    ['withdrawals', Send, true],
    ['referral', Users, featureIsVisible(features.referral)],
    ['aml', ShieldCheck, featureIsVisible(features.aml)],
    ['earn', PiggyBank, featureIsVisible(features.earn)],
    ['funding', HandCoins, fundingIsVisible(features)],
    ['launchpad', Rocket, featureIsVisible(features.launchpad)],
    ['addresses', QrCode, true],
  ];
  // Filtering comes before pairing, so a hidden bonus leaves no gap: the later ones move up and
  // the rows are cut from what is left.
  const bonuses = all
    .filter(([, , isShown]) => isShown)
    .map(([name, icon]) => ({ icon, text: t(`screen.token.landing.bonus.${name}`) }));
  // Each even index starts a row and each odd one adds nothing. The slice sits in an outer array
  // because flatMap removes one level of nesting. Five bonuses give slices at 0, 2 and 4, so rows
  // of two, two and one.
  return bonuses.flatMap((_, index) => (index % 2 ? [] : [bonuses.slice(index, index + 2)]));
}

/**
 * Without an icon this is an empty view with no card background. It still takes its half of the
 * row through flex, so a lone last bonus stays as wide as those above it.
 */
function Cell({ icon, text }: Bonus) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.cell, icon && styles.card]}>
      {icon && (
        <>
          <Icon Icon={icon} />
          <Text color="textHead" style={styles.fill} variant="body-s">
            {text}
          </Text>
        </>
      )}
    </View>
  );
}

/**
 * The caller's style comes after the column style and wins where both set the same property.
 */
export function EnjoyBonusesSection({ style, ...props }: ViewProps) {
  const styles = useStyles(sheet);
  return (
    <View {...props} style={[styles.column, style]}>
      {useEnjoyBonuses().map(([first, second], index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its position in the grid
        <View key={index} style={styles.pair}>
          <Cell {...first} />
          <Cell {...second} />
        </View>
      ))}
    </View>
  );
}

/**
 * The colours are taken out of the props and used on the shapes, and the rest goes to Drawing.
 * Later shapes are painted over earlier ones, so the circle is partly covered by the large flame
 * and the small flame lies on top.
 */
function SvgBurn({ accentColor, mainColor, tertiaryColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 40 40" {...props}>
      <Circle cx={29} cy={13} fill={accentColor} r={8} />
      <Path d="M17 3c1 8 13 12 13 22a12 12 0 0 1-24 0C6 16 15 13 17 3Z" fill={mainColor} />
      <Path d="M18 21c1 3 5 4.5 5 8a5 5 0 0 1-10 0c0-3.5 4-5 5-8Z" fill={tertiaryColor} />
    </Drawing>
  );
}

/**
 * The three bars stand on one base line, since y plus height is 36 for each: 24 + 12, 15 + 21 and
 * 4 + 32. A bar whose height changes needs its y changed by the same amount.
 */
function SvgMarket({ accentColor, mainColor, quaternaryColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 40 40" {...props}>
      <Rect fill={quaternaryColor} height={12} rx={2} width={9} x={3} y={24} />
      <Rect fill={accentColor} height={21} rx={2} width={9} x={15.5} y={15} />
      <Rect fill={mainColor} height={32} rx={2} width={9} x={28} y={4} />
    </Drawing>
  );
}

/**
 * The arc's ends reach down to y 18 while the body starts at y 17, so the body has to be painted
 * after the arc to cover them.
 */
function SvgLocked({ accentColor, mainColor, tertiaryColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 40 40" {...props}>
      <Path d="M13 18v-5a7 7 0 0 1 14 0v5" stroke={accentColor} strokeWidth={4} />
      <Rect fill={mainColor} height={20} rx={5} width={28} x={6} y={17} />
      <Circle cx={20} cy={27} fill={tertiaryColor} r={3.5} />
    </Drawing>
  );
}

type GrowthRowProps = { desc: string; Icon: IconDrawing; title: string };

/**
 * The drawing prop is renamed on the way in, because under its own name it would shadow the design
 * system's Icon that renders it.
 */
function GrowthRowComponent({ desc, Icon: Illustration, title }: GrowthRowProps) {
  const styles = useStyles(sheet);
  const { color, type } = useTheme();
  const isDark = type === 'dark';
  // In the dark theme the primary button colour is the main one and its 30% tint the second. In
  // the light theme indigo is the main one and the full button colour the second.
  const main = isDark ? color.buttonPrimary : color.accentIndigo;
  return (
    <View style={[styles.growth, styles.card]}>
      <View style={styles.fill}>
        <Text color="textHead">{title}</Text>
        <Text color="textHead" style={styles.faint} variant="body-xs">
          {desc}
        </Text>
      </View>
      <Icon
        color={main}
        color2={isDark ? colorWithOpacity(color.buttonPrimary, 0.3) : color.buttonPrimary}
        color3="bgLayer1"
        color4={main}
        Icon={Illustration}
        size={40}
      />
    </View>
  );
}

/**
 * Each key is also the middle part of two translation keys, the title and the description, so
 * renaming one means renaming its texts. The rows appear in the order written here.
 */
const GROWTH_REASONS = { burn: SvgBurn, hold: SvgLocked, market: SvgMarket };

export function GrowthSection() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.column}>
      {Object.entries(GROWTH_REASONS).map(([name, drawing]) => (
        <GrowthRowComponent
          key={name}
          desc={t(`screen.token.landing.growth.${name}.desc`)}
          Icon={drawing}
          title={t(`screen.token.landing.growth.${name}.title`)}
        />
      ))}
    </View>
  );
}

/**
 * The components above can use this constant although it is declared last, because they read it
 * only when they render, after the module has been evaluated.
 */
const sheet = Styles.create(({ theme }) => ({
  column: { gap: SPACE.s },
  pair: { flexDirection: 'row', gap: SPACE.s },
  card: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l },
  cell: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 60,
    padding: SPACE.m,
  },
  growth: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l, padding: SPACE.l },
  fill: { flex: 1 },
  faint: { opacity: 0.45 },
}));
