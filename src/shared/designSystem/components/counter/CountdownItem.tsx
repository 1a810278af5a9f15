/*
 * Draws one tile of a countdown, with the formatted number above the translated name of its unit.
 * The size picks the tile style and the text variants. The tile keeps no time itself and shows the
 * value it is handed.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { Text } from '../text/Text';
import type { TextVariant } from '../text/textVariantToStyle';

/**
 * The unit completes a translation key, such as kit.countdown.unit.day, so a new unit needs a
 * translation under that prefix as well.
 */
type CountdownUnit = 'day' | 'hour' | 'minute' | 'second';
export type CountdownSize = 'm' | 'l' | 'xl';

type CountdownItemProps = {
  value: number;
  unit: CountdownUnit;
  size: CountdownSize;
  backgroundColor?: Color;
  style?: StyleProp<ViewStyle>;
};

const valueVariants: Record<CountdownSize, TextVariant> = {
  m: 'accent-s',
  l: 'accent',
  xl: 'accent-l',
};

/** One unit of a countdown: its value over its name. */
export function CountdownItem({ value, unit, size, backgroundColor, style }: CountdownItemProps) {
  const theme = useTheme();
  const styles = useStyles(sheet);
  // The caller's backgroundColor covers that of the size, and style comes last and can replace
  // both. Size l sets no background, so it has one only if the caller gives it.
  return (
    <View
      style={[
        styles.tile,
        styles[size],
        backgroundColor && { backgroundColor: colorResolve(backgroundColor, theme) },
        style,
      ]}
    >
      <Text style={styles.value} variant={valueVariants[size]}>
        {formatNumber(value)}
      </Text>
      <Text adjustsFontSizeToFit numberOfLines={1} variant={size === 'xl' ? 'body-s' : 'body'}>
        {t(`kit.countdown.unit.${unit}`, { count: value })}
      </Text>
    </View>
  );
}

/**
 * Tabular digits are equally wide, so the number doesn't shift while it counts down, and minWidth
 * keeps a small tile from narrowing when 10 becomes 9.
 */
const sheet = Styles.create(({ theme }) => ({
  tile: { alignItems: 'center', justifyContent: 'center' },
  m: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 6,
    minWidth: 52,
    paddingHorizontal: 6,
    paddingVertical: 4,
  },
  l: { borderRadius: 6, gap: 2, minWidth: 56, padding: 6 },
  xl: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 8,
    gap: 2,
    minWidth: 68,
    paddingHorizontal: 8,
    paddingVertical: 6,
  },
  value: { fontVariant: ['tabular-nums'] },
}));
