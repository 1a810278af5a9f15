/*
 * Draws a success badge with a green check icon and the caller's text, which lets the entry row
 * and the flow option word it differently.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { BadgeSuccess, SvgCheckFilled } from '#/shared/designSystem';

type BadgeProps = { style?: StyleProp<ViewStyle>; text: string };

/** Says that small balances are converted every week. */
export function ConvertDustWeeklyBadge({ style, text }: BadgeProps) {
  return (
    <BadgeSuccess style={style} testID="ConvertDustWeeklyBadge">
      <BadgeSuccess.Icon color="accentGreen" Icon={SvgCheckFilled} />
      <BadgeSuccess.Text>{text}</BadgeSuccess.Text>
    </BadgeSuccess>
  );
}
