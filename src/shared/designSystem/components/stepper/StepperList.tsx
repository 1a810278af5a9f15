import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { Text } from '../text/Text';

const styles = Styles.create({
  cell: { flexDirection: 'row', gap: 12 },
  content: { flex: 1, gap: 4 },
  notLast: { paddingBottom: 16 },
});

/** One step of a list: its badge column beside its content. */
export function StepperCell({ children }: { children: ReactNode }) {
  return <View style={styles.cell}>{children}</View>;
}

export type StepperContentProps = ViewProps & {
  title?: ReactNode;
  text?: ReactNode;
  isLast: boolean;
};

/** What a step says. */
export function StepperContent({ title, text, isLast, style, ...props }: StepperContentProps) {
  return (
    <View {...props} style={[styles.content, !isLast && styles.notLast, style]}>
      {title ? <Text variant="h4">{title}</Text> : null}
      {text ? <Text>{text}</Text> : null}
    </View>
  );
}
