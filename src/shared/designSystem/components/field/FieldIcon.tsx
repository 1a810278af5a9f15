/*
 * Sizes an icon by its field. A caller can replace the colour, not the size.
 */
import { Icon, type IconProps } from '../icon/Icon';
import { useFieldOf } from './FieldContext';
import { fieldIconSize } from './fieldSize';

export function FieldIcon(props: IconProps) {
  const { size } = useFieldOf('Icon');
  return <Icon color="iconSecondary" {...props} size={fieldIconSize(size)} />;
}
