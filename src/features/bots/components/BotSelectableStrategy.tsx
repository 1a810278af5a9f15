/*
 * Draws a selectable option with a title and an optional icon and text.
 */
import { ChoiceRow, Icon, type IconDrawing, Row } from '#/shared/designSystem';

type BotSelectableStrategyProps = {
  Icon?: IconDrawing;
  isSelected: boolean;
  onPress: () => void;
  testID?: string;
  text?: string;
  title: string;
};

/** One of several options, as a card. */
export function BotSelectableStrategy(props: BotSelectableStrategyProps) {
  // Icon is renamed because the shared Icon component draws it; the remaining props go straight to
  // ChoiceRow.
  const { Icon: Drawing, text, title, ...choice } = props;
  return (
    <ChoiceRow {...choice} style={{ minHeight: 64 }}>
      {Drawing && <Icon color="iconSecondary" Icon={Drawing} />}
      <Row.TextBlock subTitle={text} title={title} />
    </ChoiceRow>
  );
}
