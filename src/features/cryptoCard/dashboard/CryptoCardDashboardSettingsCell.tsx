/*
 * Draws a settings row, with an icon, a title, a text and an arrow, and the raised tile that such
 * rows are put in.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View, type ViewProps } from 'react-native';
import {
  type BadgeMember,
  BadgeSimple,
  Icon,
  type IconDrawing,
  IconFramed,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';

type CellProps = Pick<ViewProps, 'style' | 'testID'> & {
  Badge?: BadgeMember;
  /**
   * Has an effect only together with `Badge`.
   */
  badgeText?: string;
  Icon: IconDrawing;
  /**
   * The result is ignored, so a handler may return a promise.
   */
  onPress: () => unknown;
  text: string;
  title: string;
};

export function CryptoCardDashboardSettingsCell({
  Badge,
  badgeText,
  Icon: Drawing,
  style,
  text,
  title,
  ...props
}: CellProps) {
  // The role comes after the spread, and the caller's style after the cell's own, so a caller can
  // restyle the row.
  return (
    <Pressable {...props} accessibilityRole="button" style={[styles.cell, style]}>
      <IconFramed color="accentBlue" Icon={Drawing} size={20} />
      <View style={styles.words}>
        <View style={styles.title}>
          <Text color="textHead" font="InterMedium" style={styles.shrink} variant="body-l">
            {title}
          </Text>
          {Badge && <BadgeSimple Badge={Badge} text={badgeText} />}
        </View>
        <Text variant="body-s">{text}</Text>
      </View>
      <Icon color="iconSecondary" Icon={ChevronRight} size={18} />
    </Pressable>
  );
}

/** The raised tile that holds cells. */
export function CryptoCardSettingsGroup({ style, ...props }: ViewProps) {
  return <View {...props} style={[useStyles(sheet).group, style]} />;
}

/**
 * The words take the free width and push the arrow to the edge. The title may shrink, so a long
 * one makes room for its badge.
 */
const styles = Styles.create({
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 },
  words: { flex: 1 },
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  shrink: { flexShrink: 1 },
});

/**
 * Made from the theme, unlike the fixed styles above, so it has to be read through `useStyles`.
 */
const sheet = Styles.create(({ theme }) => ({
  group: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: 6,
  },
}));
