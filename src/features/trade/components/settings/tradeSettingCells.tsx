// The cells of the trade settings. They show a value and report presses; their owner keeps it.
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  Radio,
  SPACE,
  Styles,
  Text,
  Toggle,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeStorePerformance } from '../../core/store/TradeStorePerformance';

type CardProps = { Icon: IconDrawing; title: string };

/**
 * Returns a fragment, so the icon and the title become direct children of the card's row. The
 * title grows and pushes what follows it to the far end. The prop is renamed because Icon is also
 * the component that draws it.
 */
function CardHead({ Icon: Drawing, title }: CardProps) {
  const styles = useStyles(sheet);
  return (
    <>
      <Icon Icon={Drawing} color="iconPrimary" size={20} />
      <Text color="textHead" style={styles.grow}>
        {title}
      </Text>
    </>
  );
}

export function TradeSettingCell({
  onPress,
  text,
  ...head
}: CardProps & { onPress: () => void; text: string }) {
  // The press handler below is wrapped, so the owner's onPress gets no event.
  const styles = useStyles(sheet);
  return (
    <Pressable isControl onPress={() => onPress()} style={styles.card}>
      <CardHead {...head} />
      <Text>{text}</Text>
      <Icon Icon={ChevronRight} color="iconSecondary" size={16} />
    </Pressable>
  );
}

/**
 * There are two ways to switch, and both report the wanted new value: a press on the card passes
 * the opposite of isSelected, so false gives onPress(true), while the toggle passes its own next
 * value. The owner must feed the result back through isSelected, or nothing changes on screen.
 */
export function TradeSettingsCellToggle({
  isSelected,
  onPress,
  ...head
}: CardProps & { isSelected: boolean; onPress: (isSelected: boolean) => void }) {
  const styles = useStyles(sheet);
  // The card isn't one accessible element, so that a screen reader can reach the toggle, which
  // carries the title as its label. The testID is built from the title as well and changes with
  // it.
  return (
    <Pressable accessible={false} onPress={() => onPress(!isSelected)} style={styles.card}>
      <CardHead {...head} />
      <Toggle
        accessibilityLabel={head.title}
        onValueChange={onPress}
        size="xl"
        testID={`SettingsOption_${head.title}`}
        value={isSelected}
      />
    </Pressable>
  );
}

type RadioRowProps = {
  /** Stands before the texts. */
  children?: ReactNode;
  description?: string;
  isSelected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID: string;
  title: string;
};

/**
 * The row and its radio both call the same onPress without a value. Pressing a selected row
 * reports again, so the owner must bear repeats.
 */
export function TradeSettingRadioRow(props: RadioRowProps) {
  const { children, description, isSelected, onPress, style, testID, title } = props;
  const styles = useStyles(sheet);
  return (
    <Pressable accessible={false} onPress={() => onPress()} style={[styles.row, style]}>
      {children}
      <View style={styles.grow}>
        <Text color="textHead">{title}</Text>
        {description && <Text variant="body-s">{description}</Text>}
      </View>
      <Radio
        accessibilityLabel={title}
        onValueChange={() => onPress()}
        size="xl"
        testID={testID}
        value={isSelected}
      />
    </Pressable>
  );
}

/**
 * Binds the value to the press, so one handler can serve several rows. Each possible value needs
 * both a label and a desc text under tradeSettings.performance.
 */
export function TradeSettingPerformanceCell({
  onPress,
  value,
  ...props
}: Pick<RadioRowProps, 'isSelected' | 'style'> & {
  onPress: (value: TradeStorePerformance) => void;
  value: TradeStorePerformance;
}) {
  return (
    <TradeSettingRadioRow
      {...props}
      description={t(`tradeSettings.performance.${value}.desc`)}
      onPress={() => onPress(value)}
      testID={`Performance_${value}`}
      title={t(`tradeSettings.performance.${value}.label`)}
    />
  );
}

/**
 * Here Icon is a ready element and not a drawing as in the cards. It stands centred in a box of
 * iconHeight, which keeps the texts beside it steady when pictures differ in height.
 */
export function TradeSettingCellRadio({
  Icon: picture,
  iconHeight,
  ...props
}: Pick<RadioRowProps, 'isSelected' | 'onPress' | 'title'> & {
  Icon: ReactNode;
  iconHeight: number;
}) {
  return (
    <TradeSettingRadioRow {...props} testID={`SettingsOption_${props.title}`}>
      <View style={{ height: iconHeight, justifyContent: 'center' }}>{picture}</View>
    </TradeSettingRadioRow>
  );
}

/**
 * The sheet depends on the theme, which is why the components read it through useStyles.
 */
const sheet = Styles.create(({ theme }) => {
  // The base shared by card and row. Without "as const" its alignment and direction would widen to
  // plain strings, which the style types refuse.
  const line = { alignItems: 'center', flexDirection: 'row', gap: SPACE.m } as const;
  return {
    card: {
      ...line,
      backgroundColor: theme.color.bgLayer1,
      borderRadius: RADIUS.l,
      minHeight: 56,
      paddingHorizontal: SPACE.l,
      paddingVertical: SPACE.s,
    },
    row: { ...line, minHeight: 48, paddingVertical: SPACE.s },
    grow: { flex: 1, gap: SPACE.xxs },
  };
});
