/*
 * Sizes a bone like a line of body text: for m the bar is 14 high with margins of 4, which
 * together fill the line height of 22.
 */
import { Styles } from '../../core/style/Styles';
import { BaseBone, type BaseBoneProps } from './BaseBone';
import { makeBoneStyle } from './makeBoneStyle';

const sizes = Styles.create({
  l: makeBoneStyle({ fontSize: 16, lineHeight: 24 }),
  m: makeBoneStyle({ fontSize: 14, lineHeight: 22 }),
  s: makeBoneStyle({ fontSize: 12, lineHeight: 18 }),
  xs: makeBoneStyle({ fontSize: 10, lineHeight: 16 }),
});

type BoneTextProps = BaseBoneProps & { size?: keyof typeof sizes };

/** A bone in place of a line of text. */
export function BoneText({ size = 'm', style, ...props }: BoneTextProps) {
  // Last in the array, the caller's style overrides the preset, for instance with a width.
  return <BaseBone {...props} style={[sizes[size], style]} />;
}
