/*
 * Draws a framed box around a tooltip's content, moved to x and y by a transform from its parent's
 * upper left corner. The measured size goes to the caller, who can answer with another place; as a
 * transform leaves the layout alone, that doesn't change the size again.
 */
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';

type ChartTooltipBoxProps = {
  x: number;
  y: number;
  minWidth?: number;
  /** Tells the size, with which the caller keeps the box within the chart. */
  onSize?: (size: { width: number; height: number }) => void;
  children: ReactNode;
};

export function ChartTooltipBox({ x, y, minWidth, onSize, children }: ChartTooltipBoxProps) {
  const styles = useStyles(sheet);
  // The box has been laid out once by then, so the first x and y are chosen without its size.
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    onSize?.({ width, height });
  };
  return (
    <View
      onLayout={handleLayout}
      style={[styles.box, { minWidth, transform: [{ translateX: x }, { translateY: y }] }]}
    >
      {children}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  box: {
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.border,
    borderRadius: 8,
    borderWidth: 1,
    gap: 2,
    left: 0,
    padding: 6,
    position: 'absolute',
    top: 0,
  },
}));
