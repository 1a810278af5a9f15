/*
 * Draws a large pressable card for choosing a type of operation, with an icon, a title and an
 * optional description. The two icon components share one tile and differ in colour and arrow; the
 * caller passes one of them, or another node, as the icon. A disabled option stays visible but
 * can't be pressed, and a badge says why.
 */
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  BadgeCritical,
  BadgeSimple,
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The colour is a theme name looked up at render, so the tile follows a change of theme.
 */
function Tile({ color, drawing }: { color: ThemeColorName; drawing: IconDrawing }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.tile, { backgroundColor: useTheme().color[color] }]}>
      <Icon color="accentWhite" Icon={drawing} size={28} />
    </View>
  );
}

export function P2pDepositTypeIcon() {
  return <Tile color="accentIndigo" drawing={ArrowDownToLine} />;
}

export function P2pWithdrawTypeIcon() {
  return <Tile color="accentGreen" drawing={ArrowUpFromLine} />;
}

type P2pTypeOptionProps = {
  title: string;
  description?: string;
  icon: ReactNode;
  isDisabled: boolean;
  onPress: () => void;
  testID: string;
};

/**
 * The rest props are onPress and testID; isDisabled is taken out because Pressable knows it as
 * disabled.
 */
export function P2pTypeOption({
  description,
  icon,
  isDisabled,
  title,
  ...props
}: P2pTypeOptionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      {...props}
      accessibilityRole="button"
      disabled={isDisabled}
      style={[styles.option, isDisabled && styles.disabled]}
    >
      <View style={styles.icon}>{icon}</View>
      <View style={styles.texts}>
        <Text variant="h4">{title}</Text>
        {description && <Text variant="body-s">{description}</Text>}
        {isDisabled && (
          <BadgeSimple Badge={BadgeCritical} text={t('p2pExpress.type.notAvailable')} />
        )}
      </View>
    </Pressable>
  );
}

/**
 * The tile's width comes from its height and ratio: 64 × 41 / 26 is about 101, which fits the icon
 * box of 102. Change these numbers together. The disabled opacity covers the whole card, its badge
 * included.
 */
const sheet = Styles.create(({ theme }) => ({
  option: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.l,
    padding: SPACE.l,
  },
  disabled: { opacity: 0.5 },
  icon: { alignItems: 'center', height: 64, width: 102 },
  tile: {
    alignItems: 'center',
    aspectRatio: 41 / 26,
    borderRadius: RADIUS.s,
    height: 64,
    justifyContent: 'center',
  },
  texts: { alignItems: 'flex-start', flex: 1, gap: SPACE.xs },
}));
