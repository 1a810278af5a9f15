/*
 * Maps the control sizes to the side of the box, to the text variant beside it and to box styles.
 * The checkbox and radio styles both go through boxStyle and differ only in the corner radius.
 */
import type { ViewStyle } from 'react-native';
import type { TextVariant } from '../text/textVariantToStyle';

export type BinaryControlSize = 's' | 'm' | 'l' | 'xl';

const boxSides: Record<BinaryControlSize, number> = { s: 12, m: 16, l: 20, xl: 24 };
const textVariants: Record<BinaryControlSize, TextVariant> = {
  s: 'body-s',
  m: 'body',
  l: 'body',
  xl: 'body-l',
};

/** The side of a checkbox or radio; a toggle is as high. */
export function binaryControlBoxSize(size: BinaryControlSize): number {
  return boxSides[size];
}

export function binaryControlTextVariant(size: BinaryControlSize): TextVariant {
  return textVariants[size];
}

/**
 * The side includes the border, so size m leaves 16 - 2 = 14 for the mark.
 */
function boxStyle(size: BinaryControlSize, borderRadius: number) {
  const side = binaryControlBoxSize(size);
  return {
    alignItems: 'center',
    justifyContent: 'center',
    width: side,
    height: side,
    borderWidth: 1,
    borderRadius,
  } as const satisfies ViewStyle;
}

export function checkboxBoxStyle(size: BinaryControlSize) {
  return boxStyle(size, size === 'xl' ? 6 : 4);
}

/**
 * Half the side as radius makes a circle: 10 for the 20 of size l.
 */
export function radioBoxStyle(size: BinaryControlSize) {
  return boxStyle(size, binaryControlBoxSize(size) / 2);
}
