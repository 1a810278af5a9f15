/*
 * Shows the first character of a name on a coloured disc, in a version of any size and a fixed one
 * of 24 for use in text. Both spread the string to split it by code points, so an emoji made of a
 * surrogate pair isn't cut in half. An empty name leaves the disc blank.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  COLOR_TRANSPARENT,
  COLOR_WHITE,
  colorResolve,
  Styles,
  Text,
  type TextVariant,
  useTheme,
} from '#/shared/designSystem';

type SubAccountAvatarProps = {
  name: string;
  color?: string | null;
  size?: number;
  style?: StyleProp<ViewStyle>;
};

/**
 * Sizes that aren't listed here use `body-l`.
 */
const variants: Partial<Record<number, TextVariant>> = { 24: 'body-s', 32: 'body' };

/** The first letter of a name on a disc of its colour. */
export function SubAccountAvatar({ name, color, size = 24, style }: SubAccountAvatarProps) {
  const theme = useTheme();
  // Without a colour, or with an empty one, the disc is transparent and only the white letter
  // shows.
  const disc = {
    backgroundColor: color ? colorResolve(color, theme) : COLOR_TRANSPARENT,
    borderRadius: size / 2,
    height: size,
    width: size,
  };
  return (
    <View style={[styles.disc, disc, style]}>
      <Text color={COLOR_WHITE} variant={variants[size] ?? 'body-l'}>
        {[...name][0]}
      </Text>
    </View>
  );
}

/** The avatar that stands beside a name in a line of text. */
export function SubAccountAvatarSmall({ alias, color }: { alias: string; color: string | null }) {
  // Here a null colour becomes grey instead of transparent.
  const backgroundColor = colorResolve(color ?? 'accentGrey', useTheme());
  return (
    <View style={[styles.disc, styles.small, { backgroundColor }]}>
      <Text color="accentWhite">{[...alias][0]}</Text>
    </View>
  );
}

const styles = Styles.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  small: { borderRadius: 12, height: 24, width: 24 },
});
