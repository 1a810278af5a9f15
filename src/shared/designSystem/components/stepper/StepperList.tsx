/*
 * Builds the common layout of the vertical steppers. stepperRenderSteps gives each step its state,
 * the badge function draws the left side from it, and StepperContent draws title and text on the
 * right. Children of the list come after the last step.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { Text } from '../text/Text';
import { type StepperStep, stepperRenderSteps } from './stepperRenderSteps';

/**
 * The space between steps is padding inside the content, not a gap between cells. The badge column
 * stretches over it, so a connector can reach down to the next badge.
 */
const styles = Styles.create({
  cell: { flexDirection: 'row', gap: 12 },
  content: { flex: 1, gap: 4 },
  notLast: { paddingBottom: 16 },
});

/** One step of a list: its badge column beside its content. */
export function StepperCell({ children }: { children: ReactNode }) {
  return <View style={styles.cell}>{children}</View>;
}

type StepperContentProps = ViewProps & {
  title?: ReactNode;
  text?: ReactNode;
  isLast: boolean;
};

/** What a step says. */
export function StepperContent({ title, text, isLast, style, ...props }: StepperContentProps) {
  // The caller's style comes last and wins over the padding. An empty title or text draws nothing,
  // so it leaves no gap either.
  return (
    <View {...props} style={[styles.content, !isLast && styles.notLast, style]}>
      {title ? <Text variant="h4">{title}</Text> : null}
      {text ? <Text>{text}</Text> : null}
    </View>
  );
}

type StepperBadgeState = { index: number; isDone?: boolean; isFuture: boolean; isLast: boolean };

type StepperListProps = ViewProps & {
  steps: readonly StepperStep[];
  badge: (state: StepperBadgeState) => ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
};

/** Steps one below the other, each beside its badge. */
export function StepperList({ steps, badge, children, contentStyle, ...props }: StepperListProps) {
  return (
    <View {...props}>
      {stepperRenderSteps(steps, ({ title, text, isDone, isFuture }, index) => {
        const isLast = index === steps.length - 1;
        return (
          <StepperCell key={index}>
            {badge({ index, isDone, isFuture, isLast })}
            <StepperContent isLast={isLast} style={contentStyle} text={text} title={title} />
          </StepperCell>
        );
      })}
      {children}
    </View>
  );
}
