/*
 * Lines up badges without any text. stepperRenderSteps works out the state of each step, and
 * renderBadge draws it with the layout styles that fit the direction. The caller's renderBadge
 * also has to set the key, as its results are put into the view as a plain array.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { type StepperStepRendered, stepperRenderSteps } from './stepperRenderSteps';

type StepperLineStep = { isDone?: boolean };

export type StepperLineProps = Omit<ViewProps, 'children'> & {
  steps: readonly StepperLineStep[];
  /** Side by side; one below the other when not set. */
  horizontal?: boolean;
};

const styles = Styles.create({
  row: { flexDirection: 'row' },
  group: { alignItems: 'center' },
  groupRow: { alignItems: 'center', flexDirection: 'row' },
  growing: { flexBasis: 0, flexGrow: 1 },
  lineRow: { height: 1, marginHorizontal: 8 },
  lineColumn: { marginVertical: 8, width: 1 },
});

type Badge = {
  step: StepperStepRendered<StepperLineStep>;
  index: number;
  isLast: boolean;
  style: StyleProp<ViewStyle>;
  styleLine: StyleProp<ViewStyle>;
};

/** Badges alone on one line; their connectors share its length equally. */
export function StepperLine({
  steps,
  horizontal = false,
  style,
  renderBadge,
  ...props
}: StepperLineProps & { renderBadge: (badge: Badge) => ReactNode }) {
  return (
    <View {...props} style={[horizontal && styles.row, style]}>
      {stepperRenderSteps(steps, (step, index) => {
        // The last badge has no connector and must not grow. With 4 steps, the first three share
        // the free length equally and the fourth takes only its own size.
        const isLast = index === steps.length - 1;
        return renderBadge({
          step,
          index,
          isLast,
          style: [horizontal ? styles.groupRow : styles.group, !isLast && styles.growing],
          styleLine: horizontal ? styles.lineRow : styles.lineColumn,
        });
      })}
    </View>
  );
}
