/*
 * Draws a clipped box with a tinted layer over it, whose opacity, pulsing or still, comes from the
 * skeleton context above.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { skeletonPhaseStyle, useSkeletonContext } from './SkeletonContext';

export type BaseBoneProps = ViewProps & { innerColor?: Color };

/** A block in place of content that is loading; nothing outside a skeleton. */
export function BaseBone({ innerColor = 'iconSecondary', style, ...props }: BaseBoneProps) {
  const skeleton = useSkeletonContext();
  const theme = useTheme();
  const { bone, layer } = useStyles(sheet);
  if (!skeleton) return null;
  // Going from rest to pulse swaps the component, so the layer mounts afresh and takes its phase
  // at that moment.
  const Layer = skeleton.isPulsing ? PulsingLayer : View;
  return (
    <View {...props} style={[bone, style]}>
      <Layer
        style={[layer, { backgroundColor: colorResolve(innerColor, theme) }, skeleton.style]}
      />
    </View>
  );
}

/** Joins the common pulse where that is when the layer begins to move. */
function PulsingLayer({ style }: { style: StyleProp<ViewStyle> }) {
  // Runs once per mount, since a new delay at each render would make the animation jump. Mounted
  // at 3000 ms on the clock, a layer gets -200 ms (3000 % 1400).
  const [phase] = useState(skeletonPhaseStyle);
  return <View style={[style, phase]} testID="BonePulse" />;
}

const sheet = Styles.create(({ theme }) => ({
  bone: { overflow: 'hidden', backgroundColor: theme.color.bgLayer2 },
  layer: Styles.absoluteFill,
}));
