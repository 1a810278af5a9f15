import { Dimensions, type TextStyle } from 'react-native';
import { textScale } from '#/platform/textScale';

/** On a phone of the usual width; a narrower one has less room. */
const GROWTH_MOST = 1.3;
const WIDTH = 390;

/** For the names beneath symbols in a row: in large print they grow together, as far as all have room. */
export function textBeside(fontSize: number, lineHeight: number): TextStyle {
  const share = Math.min(1, Dimensions.get('window').width / WIDTH);
  const part = Math.min(1, Math.max(1, GROWTH_MOST * share) / textScale());
  return { fontSize: fontSize * part, lineHeight: lineHeight * part };
}
