import Check from 'lucide-react-native/icons/check';
import { type ReactNode, use } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { TAB_STOP } from '#/platform/formMarks';
import { besideOrBelow } from '../../core/style/besideOrBelow';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { RADIUS, SPACE, TOUCH_AREA_MIN } from '../../core/theme/tokens';
import { Icon } from '../icon/Icon';
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { Text, type TextProps } from '../text/Text';
import { RowContext } from './RowContext';
import { RowGroupContext } from './RowGroupContext';

export type RowProps = Pick<PressableProps, 'onPress' | 'disabled' | 'accessibilityLabel'> & {
  /** False when a control inside does the same and is what a screen reader should find. */
  accessible?: boolean;
  /** For one of several that can be chosen: the chosen one ends with a tick. */
  isSelected?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};

type RowContainerProps = ViewProps & { backgroundColor?: Color; borderColor?: Color };

type RowItemProps = ViewProps & { position: 'start' | 'end' };

type RowTextBlockProps = ViewProps & {
  title?: ReactNode;
  subTitle?: ReactNode;
  /** Lines of its own, such as a `Label` and a `Text`, in place of title and subtitle. */
  children?: ReactNode;
};

const styles = Styles.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
    minHeight: TOUCH_AREA_MIN,
    paddingVertical: SPACE.s,
  },
  rowInGroup: { paddingHorizontal: SPACE.l },
  group: { borderRadius: RADIUS.l, overflow: 'hidden', paddingVertical: SPACE.xs },
  item: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  start: { flexGrow: 1, flexShrink: 1 },
  end: { flexShrink: 0, justifyContent: 'flex-end', maxWidth: '60%' },
  columnStart: { alignItems: 'flex-start', gap: 0 },
  columnEnd: { alignItems: 'flex-end', gap: 0 },
  cell: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 56,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.s,
  },
  textBlock: { flexGrow: 1, flexShrink: 1, gap: SPACE.xxs },
  content: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: SPACE.s },
  shrinking: { flexShrink: 1 },
  atEnd: { flexShrink: 1, minWidth: 0, textAlign: 'right' },
});

/** One line with an item at its start and one at its end. */
function RowLine({
  onPress,
  disabled,
  accessible = true,
  accessibilityLabel,
  isSelected,
  style,
  testID,
  children,
}: RowProps) {
  const isInGroup = use(RowGroupContext);
  const rowStyle = [styles.row, besideOrBelow().line, isInGroup && styles.rowInGroup, style];
  const content = (
    <RowContext value="start">
      {children}
      {isSelected && <Icon color="link" Icon={Check} size={20} />}
    </RowContext>
  );
  const role = isSelected === undefined ? 'button' : 'radio';
  return onPress ? (
    <Pressable
      {...TAB_STOP}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={accessible ? role : 'none'}
      aria-checked={isSelected}
      disabled={disabled}
      focusable={accessible}
      onPress={onPress}
      style={rowStyle}
      testID={testID}
    >
      {content}
    </Pressable>
  ) : (
    <View accessibilityLabel={accessibilityLabel} style={rowStyle} testID={testID}>
      {content}
    </View>
  );
}

/** Rows that belong together, on a card of their own. */
function Container({ backgroundColor, borderColor, style, ...props }: RowContainerProps) {
  const theme = useTheme();
  const border = borderColor && { borderColor: colorResolve(borderColor, theme), borderWidth: 1 };
  const background = { backgroundColor: colorResolve(backgroundColor ?? 'bgLayer1', theme) };
  return (
    <RowGroupContext value={true}>
      <View {...props} style={[styles.group, background, border, style]} />
    </RowGroupContext>
  );
}

function Item({ position, style, ...props }: RowItemProps) {
  const isColumn = Styles.flatten(style)?.flexDirection === 'column';
  const isStart = position === 'start';
  const column = isStart ? styles.columnStart : styles.columnEnd;
  const place = besideOrBelow()[isStart ? 'name' : 'value'];
  return (
    <RowContext value={isStart && isColumn ? 'startStacked' : position}>
      <View {...props} style={[styles.item, styles[position], place, isColumn && column, style]} />
    </RowContext>
  );
}

/** The label of a label and value pair. */
function Title({ style, ...props }: TextProps) {
  const isHeading = use(RowContext) === 'startStacked';
  return (
    <Text color={isHeading ? 'textHead' : 'text'} {...props} style={[styles.shrinking, style]} />
  );
}

/** The value at the end of a row, or a quieter text at its start. */
function RowText({ style, ...props }: TextProps) {
  const isAtEnd = (use(RowContext) ?? 'end') === 'end';
  return (
    <Text
      color={isAtEnd ? 'textHead' : 'text'}
      {...props}
      style={[isAtEnd ? styles.atEnd : styles.shrinking, style]}
    />
  );
}

/** The stronger line of a text block. */
function Label(props: TextProps) {
  return <Text color="textHead" font="InterMedium" {...props} />;
}

function TextBlock({ title, subTitle, children, style, ...props }: RowTextBlockProps) {
  return (
    <RowContext value="start">
      <View {...props} style={[styles.textBlock, besideOrBelow().name, style]}>
        {title !== undefined && <Label>{title}</Label>}
        {subTitle !== undefined && (
          <Text color="textHint" variant="body-s">
            {subTitle}
          </Text>
        )}
        {children}
      </View>
    </RowContext>
  );
}

/** A taller line that stands alone, such as the face of a pressable card. */
function Cell({ style, ...props }: ViewProps) {
  return (
    <RowContext value="start">
      <View {...props} style={[styles.cell, besideOrBelow().line, style]} />
    </RowContext>
  );
}

/** Further content at the end of a row. */
function Content({ style, ...props }: ViewProps) {
  return (
    <RowContext value="end">
      <View {...props} style={[styles.content, besideOrBelow().value, style]} />
    </RowContext>
  );
}

export const Row = Object.assign(RowLine, {
  Container,
  Item,
  Title,
  Text: RowText,
  TextBlock,
  Cell,
  Label,
  Content,
});
