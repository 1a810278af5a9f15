import { createContext, use } from 'react';
import type { Font } from '../../core/theme/colorResolve';
import { Text, type TextProps } from './Text';

/** The font that an enclosing number sets for its characters. */
export const TextNumberFontContext = createContext<Font | null>(null);

/** One character of a number: figures are equally wide, so that columns stay in line. */
export function TextNumberCell(props: TextProps) {
  const font = use(TextNumberFontContext);
  return <Text font={font ? undefined : 'InterNumbers'} {...props} />;
}
