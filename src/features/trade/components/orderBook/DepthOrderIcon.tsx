import { Circle, Svg } from 'react-native-svg';
import { Styles, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

export const DEPTH_ORDER_ICON_SIZE = 12;

/** Marks a price at which the user has an order. */
export function DepthOrderIcon() {
  const { color } = useTheme();
  return (
    <Svg
      accessibilityLabel={t('trade.depth.ownOrder')}
      height={DEPTH_ORDER_ICON_SIZE}
      role="img"
      style={styles.icon}
      testID="DepthOrderIcon"
      width={DEPTH_ORDER_ICON_SIZE}
    >
      <Circle cx={6} cy={6} fill={color.accentOrange} r={3} />
    </Svg>
  );
}

// Without an edge it stands at the row's start, on whichever side that is: in the padding there.
const styles = Styles.create({
  icon: { marginHorizontal: -DEPTH_ORDER_ICON_SIZE, position: 'absolute' },
});
