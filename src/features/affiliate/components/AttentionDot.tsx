import { View } from 'react-native';
import { Styles, useStyles } from '#/shared/designSystem';

/** Calls attention to the top right corner of its parent. */
export function AttentionDot({ right = 0, top = 0 }) {
  const styles = useStyles(sheet);
  return <View pointerEvents="none" style={[styles.dot, { right, top }]} testID="AttentionDot" />;
}

const sheet = Styles.create(({ theme: { color } }) => ({
  dot: {
    backgroundColor: color.conditionError,
    borderRadius: 3,
    height: 6,
    position: 'absolute',
    width: 6,
  },
}));
