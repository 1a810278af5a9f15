/*
 * Sets an icon in the middle of a rounded square, whose background is the icon's colour at an
 * opacity of 0.1.
 */
import { View } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { colorWithOpacity } from '../../core/theme/color';
import { colorResolve } from '../../core/theme/colorResolve';
import { RADIUS } from '../../core/theme/tokens';
import { ICON_SIZE_DEFAULT, Icon, type IconProps } from './Icon';

const PADDING = 8;

/** An icon on a square tinted in its own colour. */
export function IconFramed({ color, size = ICON_SIZE_DEFAULT, style, ...props }: IconProps) {
  const theme = useTheme();
  // An icon of 24 gets a frame of 24 + 2 * 8 = 40. The fallback colour must match the one in
  // `Icon`, or tint and icon would differ.
  const frame = {
    width: size + 2 * PADDING,
    height: size + 2 * PADDING,
    padding: PADDING,
    borderRadius: RADIUS.s,
    backgroundColor: colorWithOpacity(colorResolve(color || 'iconPrimary', theme), 0.1),
  };
  return (
    <View style={[frame, style]}>
      <Icon {...props} color={color} size={size} />
    </View>
  );
}
