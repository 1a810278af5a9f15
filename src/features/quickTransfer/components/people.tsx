/*
 * Draws a person as a coloured circle with an initial, and a pressable row made of that circle,
 * the nickname and a chevron. The row hands only the colour and the name to the circle, which so
 * keeps its default size of 32, is never faded there and leaves the press to the row.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import {
  colorWithOpacity,
  Icon,
  Pressable,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { addOpacityToHex } from '../utils/quickTransferResolveChatName';

const BLOCKED_OPACITY = 0.4;

/**
 * Keyed by the circle's size. A size that isn't listed gets no letter style from here, so a new
 * size needs an entry of its own.
 */
const LETTERS: Record<number, TextStyle> = {
  24: { fontSize: 16, fontWeight: '500', lineHeight: 24 },
  32: { fontSize: 20, fontWeight: '500', lineHeight: 28 },
  48: { fontSize: 32, fontWeight: '600', lineHeight: 40 },
  80: { fontSize: 32, fontWeight: '600', lineHeight: 40 },
};

type AvatarProps = {
  color?: string;
  isBlocked?: boolean;
  name?: string;
  onPress?: (name: string) => void;
  size?: number;
  style?: StyleProp<ViewStyle>;
};

/** A person as a coloured circle with the first letter of their name. */
export function QuickTransferAvatarChart(props: AvatarProps) {
  const { color, isBlocked, onPress, size = 32, style } = props;
  const name = props.name ?? '';
  const plain = useTheme().color.bgLayer3;
  // The theme's colour stands in where none is given, so a blocked person without a colour fades
  // as well.
  const faded = color
    ? addOpacityToHex(color, BLOCKED_OPACITY)
    : colorWithOpacity(plain, BLOCKED_OPACITY);
  const backgroundColor = isBlocked ? faded : (color ?? plain);
  // Colour and size come after `style`, so a caller can add a margin but can't change these. Half
  // the size as the radius makes the square a circle.
  const circle = [
    styles.circle,
    style,
    { backgroundColor, borderRadius: size / 2, height: size, width: size },
  ];
  // Spreading splits the name by code points: an emoji made of a surrogate pair stays whole, where
  // `name[0]` would give half of it. An empty name leaves the circle without a letter.
  const letter = (
    <Text aria-hidden color={color ? 'accentWhite' : 'textHead'} style={LETTERS[size]}>
      {[...name][0]?.toUpperCase()}
    </Text>
  );
  return onPress ? (
    <Pressable accessibilityLabel={name} onPress={() => onPress(name)} style={circle}>
      {letter}
    </Pressable>
  ) : (
    <View style={circle}>{letter}</View>
  );
}

type UserCellProps = Pick<AvatarProps, 'color' | 'style'> & {
  nickname?: string;
  onPress: () => void;
  testID?: string;
  userId: string;
};

export function QuickTransferUserCell(props: UserCellProps) {
  const { color, onPress, style, testID, userId } = props;
  const nickname = props.nickname ?? '';
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.cell, style]}
      testID={testID ?? `QuickTransferUserCell-${userId}`}
    >
      <QuickTransferAvatarChart color={color} name={nickname} />
      <Text
        color="textHead"
        font="InterMedium"
        numberOfLines={1}
        style={styles.name}
        testID="QuickTransferUserCellNickname"
        variant="body-l"
      >
        {nickname}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Pressable>
  );
}

const styles = Styles.create({
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, minHeight: 64 },
  circle: { alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1 },
});
