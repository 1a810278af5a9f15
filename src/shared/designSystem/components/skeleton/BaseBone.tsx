import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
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
  const [phase] = useState(skeletonPhaseStyle);
  if (!skeleton) {
    return null;
  }
  return (
    <View {...props} style={[bone, style]}>
      <View
        style={[
          layer,
          { backgroundColor: colorResolve(innerColor, theme) },
          skeleton.style,
          skeleton.isPulsing && phase,
        ]}
      />
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  bone: { overflow: 'hidden', backgroundColor: theme.color.bgLayer2 },
  layer: Styles.absoluteFill,
}));
