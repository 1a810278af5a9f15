import type { TextStyle } from 'react-native';
import { textScale } from '#/platform/textScale';

const GROWTH_MOST = 1.3;

/** For the names beneath symbols in a row: in large print they grow together, as far as all have room. */
export function textBeside(fontSize: number, lineHeight: number): TextStyle {
  const part = Math.min(1, GROWTH_MOST / textScale());
  return { fontSize: fontSize * part, lineHeight: lineHeight * part };
}
