import { Icon, type IconDrawing, Pressable } from '#/shared/designSystem';
import { pinKeyStyles } from './pinKeyStyles';

type PinIconButtonProps = {
  accessibilityLabel: string;
  disabled?: boolean;
  Icon: IconDrawing;
  onPress: () => void;
  testID?: string;
};

/** A key of the PIN pad that does something else than type. */
export function PinIconButton({ Icon: Drawing, ...props }: PinIconButtonProps) {
  return (
    <Pressable {...props} style={pinKeyStyles.key}>
      <Icon Icon={Drawing} color="iconSecondary" size={32} />
    </Pressable>
  );
}
