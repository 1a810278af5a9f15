import { useState } from 'react';
import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { QuickTransferShake } from './QuickTransferShake';

const animations = {
  quick_transfer_shake: <QuickTransferShake />,
  quick_transfer_shake_send: <QuickTransferShake isSending />,
};

/** The size that the animations are drawn for; a smaller box shrinks them. */
const SIZE = { width: 234, height: 304 };

const alignments = {
  topCenter: { justifyContent: 'flex-start', transformOrigin: 'top' },
  center: { justifyContent: 'center', transformOrigin: 'center' },
  bottomCenter: { justifyContent: 'flex-end', transformOrigin: 'bottom' },
} as const;

type AnimationRiveProps = {
  resourceName: keyof typeof animations;
  alignment?: keyof typeof alignments;
};

/** Fills its parent with one of the app's own animations, which plays for as long as it is shown. */
export function AnimationRive({ resourceName, alignment = 'center' }: AnimationRiveProps) {
  const [scale, setScale] = useState(1);
  const { justifyContent, transformOrigin } = alignments[alignment];
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent: { layout } }) =>
        setScale(Math.min(1, layout.width / SIZE.width, layout.height / SIZE.height))
      }
      pointerEvents="none"
      style={[styles.layer, { justifyContent }]}
    >
      <View style={[styles.drawing, { transformOrigin, transform: [{ scale }] }]}>
        {animations[resourceName]}
      </View>
    </View>
  );
}

const styles = Styles.create({
  layer: { flex: 1, alignItems: 'center', overflow: 'hidden' },
  drawing: { ...SIZE, flexShrink: 0 },
});
