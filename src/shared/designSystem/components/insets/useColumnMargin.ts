import { useWindowDimensions } from 'react-native';

/** Wider than this, the two ends of a row are hard to read as one line. */
const COLUMN_WIDTH = 720;

/** Points that content keeps from the sides of a wide window, to stand in its middle as a column. */
export function useColumnMargin(): number {
  return Math.max(0, Math.floor((useWindowDimensions().width - COLUMN_WIDTH) / 2));
}
