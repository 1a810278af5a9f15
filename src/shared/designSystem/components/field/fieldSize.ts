/*
 * Turns a field's size into the measures of its parts through one table, so that a label, a text
 * and an input of the same size share one text variant. Changing `text` in a row therefore alters
 * all three.
 */
import { textScale } from '#/platform/textScale';
import type { Theme } from '../../core/theme/theme';
import type { ButtonSize } from '../button/buttonSized';
import { type TextVariant, textVariantToStyle } from '../text/textVariantToStyle';

export type FieldSize = 's' | 'm' | 'l' | 'xl';

type SizeRow = { text: TextVariant; icon: number; button: ButtonSize; gap: number };

const sizes: Record<FieldSize, SizeRow> = {
  s: { text: 'body-s', icon: 16, button: 'xs', gap: 2 },
  m: { text: 'body', icon: 24, button: 'xs', gap: 4 },
  l: { text: 'body', icon: 24, button: 's', gap: 4 },
  xl: { text: 'body-l', icon: 24, button: 's', gap: 4 },
};

export function fieldLabelVariant(size: FieldSize): TextVariant {
  return sizes[size]?.text;
}

export const fieldTextVariant = fieldLabelVariant;

/** An input is exactly one line high; the body around it makes the field's height. */
export function fieldInputTextStyle(size: FieldSize, theme: Theme) {
  const { fontSize, lineHeight } = textVariantToStyle(fieldTextVariant(size), theme);
  // Only the height is multiplied here: a lineHeight of 20 at a scale of 1.5 gives a height of 30,
  // while fontSize and lineHeight are returned unscaled.
  return { fontSize, height: lineHeight * textScale(), lineHeight };
}

export function fieldIconSize(size: FieldSize): number {
  return sizes[size].icon;
}

export function fieldButtonSize(size: FieldSize): ButtonSize {
  return sizes[size].button;
}

export function fieldGap(size: FieldSize): number {
  return sizes[size].gap;
}
