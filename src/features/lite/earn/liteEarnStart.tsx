// The first of the two steps to a first plan.
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Lock from 'lucide-react-native/icons/lock';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { useEarnCurrenciesForTab } from '#/features/earn/core/earnCurrencies';
import { earnFilterTabsAvailable } from '#/features/earn/core/earnPlanKinds';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeInfo,
  BadgeSimple,
  Icon,
  IconFramed,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { LiteSection } from '../components/LiteSurfaces';
import { liteEarnMaxApr } from './liteEarn';

type Placed = { style?: StyleProp<ViewStyle> };

/**
 * Heads both steps: the cards here are step 1, and `LiteEarnScreen` puts step 2 above the list of
 * currencies. `style` comes last, so it can override the gap.
 */
export function LiteEarnStepHeader({
  step,
  style,
  title,
}: Placed & { step: number; title: string }) {
  return (
    <View style={[{ gap: SPACE.s }, style]}>
      <BadgeSimple
        Badge={BadgeInfo}
        size="s"
        style={{ alignSelf: 'flex-start' }}
        text={t('liteEarn.stepHeader.label', { step })}
      />
      <Text.Heading variant="h5">{title}</Text.Heading>
    </View>
  );
}

/**
 * Keyed by the values of `EarnFilterTabs`. A further kind needs an entry here as well as the two
 * texts whose keys the card builds from the kind. `as const` keeps the colour names as literal
 * types.
 */
const LOOKS = {
  fixed: { color: 'accentBlue', Icon: Lock },
  flex: { color: 'accentGreen', Icon: CalendarCheck },
} as const;

type KindPress = { onPress: (type: EarnFilterTabs) => void };

/**
 * Loads the plans of its own kind, so one card may show its rate before the other does. The card
 * can be pressed without it.
 */
function LiteEarnEmptyPlanTypeCard({ onPress, type }: KindPress & { type: EarnFilterTabs }) {
  const styles = useStyles(sheet);
  const { plans } = useEarnCurrenciesForTab(type);
  // `liteEarnMaxApr` looks a rate up by ticker, so the list becomes a record first: a plan with
  // `maxRate` '12' for the stable coin gives '12'. While the plans are absent, or none of those
  // loaded is in that coin, the result is `undefined` and the line with the rate is left out.
  const apr = liteEarnMaxApr(Object.fromEntries((plans ?? []).map((plan) => [plan.ticker, plan])));
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress(type)}
      style={styles.card}
      testID={`LiteEarnKind/${type}`}
    >
      <IconFramed {...LOOKS[type]} />
      <View style={styles.texts}>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {t(`liteEarn.overview.plans.${type}`)}
        </Text>
        <Text variant="body-s">{t(`liteEarn.emptyPlanTypes.${type}`)}</Text>
        {apr && (
          <Text color="accentGreen" font="InterMedium" variant="body-s">
            {t('liteEarn.emptyPlanTypes.rate', {
              percent: formatPercent(apr),
              ticker: CURRENCY_STABLE,
            })}
          </Text>
        )}
      </View>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Pressable>
  );
}

/**
 * Hands the pressed kind straight to `onPress`, which on the earn screen sets the kind and so ends
 * this step.
 */
export function LiteEarnEmptyPlanTypesSection({ onPress, style }: Placed & KindPress) {
  return (
    <LiteSection style={[{ gap: SPACE.m }, style]} testID="LiteEarnKinds">
      <LiteEarnStepHeader step={1} title={t('liteEarn.emptyPlanTypes.title')} />
      {earnFilterTabsAvailable().map((type) => (
        <LiteEarnEmptyPlanTypeCard key={type} onPress={onPress} type={type} />
      ))}
    </LiteSection>
  );
}

/**
 * `texts` takes the width left between the icon and the chevron, so long texts wrap instead of
 * pushing the chevron out.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.m,
  },
  texts: { flex: 1, gap: SPACE.xxs },
}));
