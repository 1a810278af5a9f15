/*
 * Draws a choice row with a label after an optional icon; the caller holds the selection and hears
 * of each press.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { ChoiceRow, COLOR_TRANSPARENT, Icon, type IconDrawing, Text } from '#/shared/designSystem';

type ModalSelectOptionProps = {
  label: string;
  isSelected?: boolean;
  onSelect: () => void;
  Icon?: IconDrawing;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One row of a list from which a modal lets the user pick. */
export function ModalSelectOption({
  label,
  isSelected = false,
  onSelect,
  Icon: Drawing,
  style,
  testID,
}: ModalSelectOptionProps) {
  // The border is made transparent here, but the caller's style comes later and can colour it. The
  // label takes the width that the icon leaves.
  return (
    <ChoiceRow
      isSelected={isSelected}
      onPress={onSelect}
      style={[{ borderColor: COLOR_TRANSPARENT }, style]}
      testID={testID}
    >
      {Drawing && <Icon Icon={Drawing} />}
      <Text color="textHead" style={{ flex: 1 }} variant="body-l">
        {label}
      </Text>
    </ChoiceRow>
  );
}
