// Picking one of a currency's fixed plans.
import Check from 'lucide-react-native/icons/check';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TextFormer,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { chunkBy } from '#/shared/other/core/chunkBy';
import type { EarnFixedPlan } from '../../core/api/earnFixedPlans';
import { earnPeriodFormat, earnRateFormat } from '../../utils/earnFormat';

/**
 * The columns of a row. Its length is also the size of the chunks below, so adding a place here
 * widens the whole grid.
 */
const PLACES = [0, 1, 2];

type CellProps = { isSelected: boolean; onPress: (id: string) => void; plan?: EarnFixedPlan };

/**
 * One place in the grid. A missing `plan` is a blank that fills up the last row.
 */
function EarnFixedPlanComponent({ isSelected, onPress, plan }: CellProps) {
  // Has to come before the early return, as hooks must run on every render.
  const styles = useStyles(sheet);
  // The blank takes an equal share of the row. With 4 plans the second row holds one plan and two
  // blanks, and that plan stays a third wide instead of stretching across.
  if (!plan) return <View style={styles.place} />;
  const { bonusRate, canInvest, id, period, rate, rateBands, special } = plan;
  // One note per plan, the most pressing first: a special plan that can't be invested in reads
  // 'taken', and a special plan with rate bands reads 'special'. The value is part of a
  // translation key, so a new note needs a text as well.
  const note = !canInvest ? 'taken' : special ? 'special' : rateBands.length > 0 ? 'banded' : 'apr';
  // The large figure is the rate the user gets: the bonus rate if there is one, with the base rate
  // beside it as the former one. Without a bonus the base rate stands alone.
  return (
    <View style={styles.place}>
      <Pressable
        accessibilityRole="radio"
        aria-checked={isSelected}
        disabled={!canInvest}
        onPress={() => onPress(id)}
        style={[styles.cell, isSelected && styles.selected, !canInvest && styles.disabled]}
        testID={`Lending/open/plan/${id}`}
      >
        <Text color={canInvest ? 'textHead' : 'textHint'} style={styles.centred} variant="body-s">
          {earnPeriodFormat(period)}
        </Text>
        <View style={styles.rates}>
          <Text color={canInvest ? 'accentGreen' : 'textHint'} variant="h4">
            {earnRateFormat(bonusRate ?? rate)}
          </Text>
          {bonusRate && (
            <TextFormer color="textHint" variant="body-xs">
              {earnRateFormat(rate)}
            </TextFormer>
          )}
        </View>
        <Text
          color={note === 'special' ? 'accentBlue' : 'textHint'}
          style={styles.centred}
          variant="body-xs"
        >
          {t(`openLending.plan.note.${note}`)}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * The pick is held by the parent: a press reports an id through `control`, and the mark moves once
 * the new value comes back.
 */
type EarnFixedPlansProps = {
  /** The id of the plan that is picked. */
  control: { onChange: (id: string) => void; value: string | undefined };
  isMaxBonusLevel: boolean;
  plans?: EarnFixedPlan[];
  style?: StyleProp<ViewStyle>;
};

/**
 * Splits the plans into rows of three, so 5 plans make rows of 3 and 2. While nothing is picked, a
 * blank place compares undefined with undefined and counts as selected; this has no effect, as the
 * cell returns before it looks at that. Without plans the title is still drawn.
 */
export function EarnFixedPlans({ control, isMaxBonusLevel, plans, style }: EarnFixedPlansProps) {
  const styles = useStyles(sheet);
  const title = t('openLending.plan.title');
  return (
    <View accessibilityLabel={title} accessibilityRole="radiogroup" style={[styles.picker, style]}>
      <Text variant="h4">{title}</Text>
      {isMaxBonusLevel && (
        <View style={styles.level}>
          <Icon color="accentGreen" Icon={Check} size={16} />
          <Text color="accentGreen" variant="body-s">
            {t('earn.v2.maxLevelReached')}
          </Text>
        </View>
      )}
      {chunkBy(plans ?? [], PLACES.length).map((row) => (
        <View key={row[0]?.id ?? 'empty'} style={styles.row}>
          {PLACES.map((place) => (
            <EarnFixedPlanComponent
              isSelected={row[place]?.id === control.value}
              key={place}
              onPress={control.onChange}
              plan={row[place]}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * In a cell's style list `disabled` comes after `selected`, so its background and border win where
 * both apply. `flexGrow` lets the cells of a row share the height of the tallest.
 */
const sheet = Styles.create(({ theme }) => ({
  picker: { gap: SPACE.s },
  level: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  row: { flexDirection: 'row', gap: SPACE.s },
  place: { flex: 1 },
  centred: { textAlign: 'center' },
  cell: {
    alignItems: 'center',
    backgroundColor: theme.color.bg,
    borderColor: theme.color.border,
    borderRadius: RADIUS.m,
    borderWidth: 1,
    flexGrow: 1,
    padding: SPACE.s,
  },
  selected: { backgroundColor: theme.color.bgBlue, borderColor: theme.color.accentBlue },
  disabled: { backgroundColor: theme.color.formDisabled, borderColor: 'transparent' },
  rates: {
    alignItems: 'baseline',
    columnGap: SPACE.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    maxWidth: '100%',
  },
}));
