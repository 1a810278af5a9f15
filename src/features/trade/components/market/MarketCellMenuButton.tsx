/*
 * Renders a pressable button of fixed size that shows a single icon and hands its remaining props
 * to `Pressable`.
 */
import { type Color, Icon, type IconDrawing, Pressable, Styles } from '#/shared/designSystem';

type MarketCellMenuButtonProps = {
  Icon: IconDrawing;
  color?: Color;
  colorFill?: Color;
  onPress: () => void;
  accessibilityLabel?: string;
  testID?: string;
};

/**
 * `Icon` is renamed to `Drawing` so that it doesn't hide the imported `Icon` component.
 */
export function MarketCellMenuButton({
  Icon: Drawing,
  color,
  colorFill,
  ...props
}: MarketCellMenuButtonProps) {
  return (
    <Pressable {...props} style={styles.button}>
      <Icon Icon={Drawing} color={color} colorFill={colorFill} />
    </Pressable>
  );
}

const styles = Styles.create({
  button: { alignItems: 'center', height: 48, justifyContent: 'center', width: 56 },
});
