/*
 * Sizes a bone like a line of heading text: for h3 the bar is 24 high with margins of 5, which
 * together fill the line height of 34.
 */
import { Styles } from '../../core/style/Styles';
import { BaseBone, type BaseBoneProps } from './BaseBone';
import { makeBoneStyle } from './makeBoneStyle';

const types = Styles.create({
  h1: makeBoneStyle({ fontSize: 40, lineHeight: 48 }),
  h2: makeBoneStyle({ fontSize: 32, lineHeight: 40 }),
  h3: makeBoneStyle({ fontSize: 24, lineHeight: 34 }),
  h4: makeBoneStyle({ fontSize: 16, lineHeight: 24 }),
  h5: makeBoneStyle({ fontSize: 14, lineHeight: 22 }),
  h6: makeBoneStyle({ fontSize: 12, lineHeight: 20 }),
});

type BoneHeadingProps = BaseBoneProps & { type?: keyof typeof types };

/** A bone in place of a heading. */
export function BoneHeading({ type, style, ...props }: BoneHeadingProps) {
  // Without a type the bone has no height of its own. The caller's style comes last and wins.
  return <BaseBone {...props} style={[type && types[type], style]} />;
}
