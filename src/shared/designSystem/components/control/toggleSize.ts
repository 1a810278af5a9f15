/*
 * Holds the measures of a toggle for each size and derives the knob's travel from them.
 */
import type { BinaryControlSize } from './binaryControlSize';

type Row = {
  width: number;
  height: number;
  radius: number;
  padding: number;
  knob: number;
  knobRadius: number;
};

/**
 * In each row the knob fills the height that borders and padding leave, as in l: 20 - 2 - 6 = 12.
 */
export const toggleSizes: Record<BinaryControlSize, Row> = {
  s: { width: 20, height: 12, radius: 8, padding: 2, knob: 6, knobRadius: 3 },
  m: { width: 28, height: 16, radius: 8, padding: 2, knob: 10, knobRadius: 5 },
  l: { width: 34, height: 20, radius: 10, padding: 3, knob: 12, knobRadius: 6 },
  xl: { width: 40, height: 24, radius: 12, padding: 3, knob: 16, knobRadius: 8 },
};

/** How far the knob stands from the start of its track. */
export function toggleKnobOffset(size: BinaryControlSize, isOn: boolean): number {
  const { width, padding, knob } = toggleSizes[size];
  // One for each side, as width includes the border.
  const borders = 2;
  return isOn ? width - borders - 2 * padding - knob : 0;
}
