/*
 * Explains a process with a labelled badge for each step, such as the translated text for step 1,
 * and a thin line down to the next. The badges depend on the index alone, so no progress is shown
 * even if steps say that they are done.
 */
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { t } from '#/shared/localization/t';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Text } from '../text/Text';
import { StepperContent, StepperList } from './StepperList';
import type { StepperStep } from './stepperRenderSteps';

type StepperStaticProps = ViewProps & { steps: readonly StepperStep[] };

/**
 * Moves the content down a little, so that the title is level with the text in the taller badge.
 */
const TITLE_LEVEL_WITH_BADGE = { paddingTop: 3 };

/**
 * The badge has minimum sizes instead of fixed ones: short labels get equal widths, which keeps
 * the contents aligned, and a longer translation can still widen it.
 */
const sheet = Styles.create(({ theme }) => ({
  column: { alignItems: 'center' },
  badge: {
    alignItems: 'center',
    backgroundColor: theme.color.accentLime,
    borderRadius: 14,
    minHeight: 28,
    justifyContent: 'center',
    minWidth: 66,
    paddingHorizontal: 8,
  },
  line: { backgroundColor: theme.color.border, flexGrow: 1, marginVertical: 8, width: 1 },
}));

export function StepperStaticLine() {
  return <View style={useStyles(sheet).line} />;
}

export function StepperStaticBadge({
  index,
  isLast,
  style,
}: {
  index: number;
  isLast: boolean;
  style?: StyleProp<ViewStyle>;
}) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.column, style]}>
      <View style={styles.badge}>
        <Text color="accentBlack" numberOfLines={1}>
          {t('global.stepper.static.step', { value: index + 1 })}
        </Text>
      </View>
      {!isLast && <StepperStaticLine />}
    </View>
  );
}

export const StepperStaticContent = StepperContent;

/** How something works, step by step. */
export function StepperStatic(props: StepperStaticProps) {
  return (
    <StepperList
      {...props}
      badge={({ index, isLast }) => <StepperStaticBadge index={index} isLast={isLast} />}
      contentStyle={TITLE_LEVEL_WITH_BADGE}
    />
  );
}
