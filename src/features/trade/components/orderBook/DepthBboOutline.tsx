import { View } from 'react-native';
import { Styles } from '#/shared/designSystem';
import { DepthStackRowOutline } from './DepthStackRowOutline';

type DepthBboOutlineProps = {
  height: number;
  /** The best price stands at the side's bottom. */
  isReversed?: boolean;
};

/** Frames the price that a best-price order takes. */
export function DepthBboOutline({ height, isReversed }: DepthBboOutlineProps) {
  return (
    <View
      pointerEvents="none"
      style={[styles.outline, isReversed ? styles.bottom : styles.top, { height }]}
      testID="DepthBboOutline"
    >
      <DepthStackRowOutline />
    </View>
  );
}

const styles = Styles.create({
  outline: { left: 0, position: 'absolute', right: 0 },
  top: { top: 0 },
  bottom: { bottom: 0 },
});
