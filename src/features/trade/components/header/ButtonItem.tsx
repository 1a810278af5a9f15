import { View } from 'react-native';
import {
  colorWithOpacity,
  Icon,
  type IconDrawing,
  Pressable,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type ButtonItemProps = {
  Icon: IconDrawing;
  onPress: () => void;
  /** Of the row that the buttons share. */
  rowWidth: number;
  type: string;
};

const WIDTH_MIN = 80;
const GAP = 8;
/** Of the row, in percent; what the buttons leave free are the gaps. */
const GAP_SHARE = 2.5;

export function buttonItemWidth(rowWidth: number): `${number}%` {
  const columns = Math.max(1, Math.floor(rowWidth / (WIDTH_MIN + GAP)));
  return `${100 / columns - GAP_SHARE}%`;
}

/** One of the actions that the trade screen keeps out of sight. */
export function ButtonItem({ Icon: Drawing, onPress, rowWidth, type }: ButtonItemProps) {
  const styles = useStyles(sheet);
  const label = t(`trade.more.${type}`);
  const canWrap = label.includes(' ');
  return (
    <Pressable
      isControl
      onPress={onPress}
      style={[styles.button, { width: buttonItemWidth(rowWidth) }]}
      testID={`TradeMore/${type}`}
    >
      <View style={styles.circle}>
        <Icon Icon={Drawing} color="link" />
      </View>
      <Text
        adjustsFontSizeToFit={!canWrap}
        color="textHead"
        numberOfLines={canWrap ? undefined : 1}
        style={styles.label}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const sheet = Styles.create(({ theme }) => ({
  button: { alignItems: 'center', gap: 8 },
  circle: {
    alignItems: 'center',
    backgroundColor: colorWithOpacity(theme.color.accentBlue, 0.1),
    borderRadius: 24,
    height: 48,
    justifyContent: 'center',
    width: 48,
  },
  label: { textAlign: 'center', width: '100%' },
}));
