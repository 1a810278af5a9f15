/*
 * Draws one tappable settings row, with an optional icon and title at the start and an optional
 * dot, value and arrow at the end. It holds no state: the sections pass in the value to show and
 * what a press does. AccountSection supplies the card around such rows.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { type Color, Icon, type IconDrawing, Row, Styles, SvgDot } from '#/shared/designSystem';

/**
 * Only text is required; a part whose prop is left out isn't drawn, except for the arrow.
 */
export type AccountFieldProps = {
  Icon?: IconDrawing;
  iconColor?: Color;
  text: string;
  textStyle?: StyleProp<TextStyle>;
  /** The value at the row's end. */
  additionalText?: ReactNode;
  additionalTextStyle?: StyleProp<TextStyle>;
  /** Puts a dot of this colour beside the value. */
  statusColor?: Color;
  /**
   * The arrow is drawn unless this is true, whether or not onPress is given.
   */
  isArrowIconHidden?: boolean;
  /**
   * Handed to the row and also dims it to half opacity.
   */
  disabled?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One setting of the account: where it leads to, and what it is set to. */
export function AccountField({
  Icon: Drawing,
  iconColor,
  text,
  textStyle,
  additionalText,
  additionalTextStyle,
  statusColor,
  isArrowIconHidden = false,
  disabled,
  onPress,
  style,
  testID,
}: AccountFieldProps) {
  // The caller's style comes last, so it wins over both the minimum height and the dimming.
  return (
    <Row
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, disabled && styles.disabled, style]}
      testID={testID}
    >
      <Row.Item position="start" style={styles.start}>
        {Drawing && <Icon Icon={Drawing} color={iconColor} size={20} />}
        <Row.Title color="textHead" style={textStyle}>
          {text}
        </Row.Title>
      </Row.Item>
      <Row.Item position="end">
        {statusColor && <Icon Icon={SvgDot} color={statusColor} size={8} />}
        {additionalText && (
          <Row.Text color="text" numberOfLines={1} style={additionalTextStyle}>
            {additionalText}
          </Row.Text>
        )}
        {!isArrowIconHidden && <Icon Icon={ChevronRight} color="iconSecondary" size={16} />}
      </Row.Item>
    </Row>
  );
}

const styles = Styles.create({
  disabled: { opacity: 0.5 },
  row: { minHeight: 52 },
  start: { gap: 12 },
});
