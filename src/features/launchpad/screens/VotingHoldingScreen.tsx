/*
 * Shows a table of holding levels with the vote allocation each one gives in a project, and a
 * button that leads to boosting. The route's slug goes through the gate, whose callback renders
 * the table, so the table's hooks don't run before the gate calls it. Each row is worked out by
 * the same allocation rule that serves the user's own level, which keeps this table in step with
 * the limits on the vote form.
 */
import { View } from 'react-native';
import { useKxtBoostNavigation } from '#/features/products/productNavigation';
import { CURRENCY_KXT, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeInfo,
  BadgeSimple,
  ButtonSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { SbtAdvantageSection } from '../components/allocation';
import { AllocationText } from '../components/LaunchpadBadges';
import { LaunchpadGate } from '../components/LaunchpadGate';
import { launchpadAllocation } from '../core/launchpadRules';
import { launchpadAmountFormat } from '../utils/launchpadFormat';
import { useLaunchpadAllocation, useLaunchpadUserProject } from '../utils/useLaunchpad';

function Holding({ slug }: { slug: string }) {
  const styles = useStyles(sheet);
  const boostOpen = useKxtBoostNavigation();
  // The user's own record in this project goes into every row's calculation, so the rows show what
  // this user would get at each level, not a general figure.
  const own = useLaunchpadUserProject(slug);
  // `level` is undefined for a user below the lowest level, and then no row gets the badge. When
  // the user's level isn't known, the hook hands out a placeholder with level 0, which can also be
  // the only row. Comparing levels alone would mark that row as current, so the badge asks for
  // `isLevelKnown` as well.
  const { isLevelKnown, level: current, levels } = useLaunchpadAllocation(slug);
  return (
    <Screen testID="VotingHolding">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, paddingTop: SPACE.s }}>
        <Text>{t('launchpad.holding.text')}</Text>
        <View>
          <View style={styles.cell}>
            <Text color="textHint" style={styles.title} variant="body-s">
              {t('launchpad.holding.held')}
            </Text>
            <Text color="textHint" variant="body-s">
              {t('launchpad.holding.allocation', { ticker: CURRENCY_STABLE })}
            </Text>
          </View>
          {levels.map((level) => {
            // The extra part is a decimal object and would count as true even at zero, so it is
            // compared with `gt(0)`. At zero, undefined is passed and only the base is given to
            // the text.
            const { base, extra } = launchpadAllocation(level, own);
            return (
              <View key={level.level} style={styles.cell} testID={`HoldingLevel/${level.level}`}>
                <Text font="InterNumbers" style={styles.title}>
                  {launchpadAmountFormat(level.hold, CURRENCY_KXT)}
                </Text>
                <View style={styles.value}>
                  <AllocationText
                    base={formatNumber(base)}
                    extra={extra.gt(0) ? formatNumber(extra) : undefined}
                  />
                  {isLevelKnown && level.level === current?.level && (
                    <BadgeSimple Badge={BadgeInfo} text={t('launchpad.holding.currentLevel')} />
                  )}
                </View>
              </View>
            );
          })}
        </View>
        <SbtAdvantageSection slug={slug} />
        <View style={{ gap: SPACE.xs }}>
          <Text variant="h4">{t('launchpad.holding.kxt.title')}</Text>
          <Text>{t('launchpad.holding.kxt.text')}</Text>
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => boostOpen()}
          testID="LaunchpadBoost"
          text={t('launchpad.holding.boost')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** How much each holding level may vote in a project. */
export function VotingHoldingScreen() {
  const { slug } = useRoute<'VotingHolding'>().params;
  // The gate is given a function and not a ready element, so the content is made only when the
  // gate asks for it.
  return <LaunchpadGate slug={slug}>{() => <Holding slug={slug} />}</LaunchpadGate>;
}

/**
 * `title` has the same width in the heading line and in the rows, which is what lines up the two
 * columns. `value` takes the rest and wraps, so the badge can drop below a long allocation.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    paddingVertical: SPACE.m,
  },
  title: { width: '35%' },
  value: { alignItems: 'center', flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
}));
