/*
 * Draws one selectable row with an icon, a title and a description; the icon changes colour while
 * the row is selected.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { ChoiceRow, Icon, type IconDrawing, Row } from '#/shared/designSystem';

type TradeFormTypeOptionProps = {
  description: string;
  Icon: IconDrawing;
  isSelected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  title: string;
};

/** A kind of order and what it is good for. */
export function TradeFormTypeOption(props: TradeFormTypeOptionProps) {
  // Icon is renamed because the design system's component has that name here. The rest, with
  // isSelected and onPress, goes on to ChoiceRow.
  const { description, Icon: Drawing, title, ...choice } = props;
  return (
    <ChoiceRow {...choice}>
      <Icon color={choice.isSelected ? 'link' : 'iconPrimary'} Icon={Drawing} />
      <Row.TextBlock subTitle={description} title={title} />
    </ChoiceRow>
  );
}
