import { createContext, use } from 'react';
import { Text, type TextProps } from './Text';

/** True inside a number, whose characters all take its font. */
export const TextNumberContext = createContext(false);

/** One character of a number: figures are equally wide, so that columns stay in line. */
export function TextNumberCell(props: TextProps) {
  return <Text font={use(TextNumberContext) ? undefined : 'InterNumbers'} {...props} />;
}
