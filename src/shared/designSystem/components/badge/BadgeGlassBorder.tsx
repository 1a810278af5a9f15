/*
 * Draws the glass outline over a badge once its size is known. The first render has a size of 0 by
 * 0, for which the geometry is undefined, so nothing is drawn until `onLayout` stores the measured
 * size and causes a second render.
 */
import { useId, useState } from 'react';
import { View } from 'react-native';
import { Defs, LinearGradient, Rect, Stop, Svg } from 'react-native-svg';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { badgeGlassBorderGeometry } from './badgeGlassBorderGeometry';
import { BADGE_BORDER_WIDTH } from './badgeSizes';

/**
 * Pairs of offset and opacity. By the geometry, a badge's top left corner falls at about 0.25 and
 * its bottom right at about 0.87, both near an opacity of 0.5, while the middle, at about 0.56,
 * stays at 0.1.
 */
const STOPS = [
  [0.127, 1],
  [0.298, 0.4],
  [0.458, 0.1],
  [0.706, 0.1],
  [0.834, 0.4],
  [1, 1],
] as const;

/** An outline that catches the light at two opposite corners, like the edge of a pane of glass. */
export function BadgeGlassBorder() {
  // The gradients of all badges on a page share one set of names.
  const id = `badgeGlassBorder${useId()}`;
  const { color } = useTheme();
  const [size, setSize] = useState({ width: 0, height: 0 });
  const geometry = badgeGlassBorderGeometry(size);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        // A new object would count as a changed state even with equal numbers, so the comparison
        // saves a needless render.
        if (layout.width !== size.width || layout.height !== size.height) {
          setSize({ width: layout.width, height: layout.height });
        }
      }}
      pointerEvents="none"
      style={Styles.absoluteFill}
    >
      {geometry && (
        <Svg height="100%" width="100%">
          <Defs>
            <LinearGradient id={id} {...geometry.gradient}>
              {STOPS.map(([offset, opacity]) => (
                <Stop
                  key={offset}
                  offset={offset}
                  stopColor={color.iconPrimary}
                  stopOpacity={opacity}
                />
              ))}
            </LinearGradient>
          </Defs>
          <Rect
            {...geometry.rect}
            fill="none"
            stroke={`url(#${id})`}
            strokeWidth={BADGE_BORDER_WIDTH}
          />
        </Svg>
      )}
    </View>
  );
}
