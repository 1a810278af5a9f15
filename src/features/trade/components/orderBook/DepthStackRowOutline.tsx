/*
 * Measures the space it fills and draws a rounded, dashed rectangle of that size in the theme's
 * link colour.
 */
import { useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { Rect, Svg } from 'react-native-svg';
import { Styles, useTheme } from '#/shared/designSystem';

/**
 * A stroke is centred on its edge, so without an inset half of it would fall outside the drawing
 * and be cut off.
 */
const INSET = 1;

/** A dashed frame just inside the space that it is given. */
export function DepthStackRowOutline() {
  const { color } = useTheme();
  // Zero until the first layout; the frame's sides, 0 − 2 × 1 = −2, are then held at 0.
  const [size, setSize] = useState({ height: 0, width: 0 });
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height, width } = nativeEvent.layout;
    setSize({ height, width });
  };
  return (
    <View onLayout={handleLayout} style={Styles.absoluteFill}>
      <Svg height={size.height} width={size.width}>
        <Rect
          fill="none"
          height={Math.max(0, size.height - 2 * INSET)}
          rx={3}
          stroke={color.link}
          strokeDasharray="4 2"
          strokeWidth={1}
          width={Math.max(0, size.width - 2 * INSET)}
          x={INSET}
          y={INSET}
        />
      </Svg>
    </View>
  );
}
