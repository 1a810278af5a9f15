import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';

/** Lies over a chart, in its coordinates, and leaves all touches to it. */
export function ChartTooltipOverlay({ children }: { children: ReactNode }) {
  return (
    <View pointerEvents="none" style={styles.overlay}>
      {children}
    </View>
  );
}

const styles = Styles.create({ overlay: { ...Styles.absoluteFill, overflow: 'hidden' } });
