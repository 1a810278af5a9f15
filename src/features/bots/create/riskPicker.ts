// The geometry of the picker of risk levels: three bars, and a slider that rests under one of them.

export const BAR_HEIGHTS = [120, 160, 200];
export const BLOCKS_COUNT = BAR_HEIGHTS.length;
export const MAX_BAR_HEIGHT = Math.max(...BAR_HEIGHTS);
export const CONTAINER_HEIGHT = 280;
export const ICON_WIDTH = 24;
export const ICON_PADDING = 6;

/** The gap between two bars, as a share of a bar's width. */
const SPACING_RATIO = 0.1;
/** The share of a finger's way that the slider still follows beyond its ends. */
const STRETCH = 0.4;

export function riskPickerMake(width: number) {
  const boxWidth = width / (BLOCKS_COUNT + (BLOCKS_COUNT - 1) * SPACING_RATIO);
  const step = boxWidth * (1 + SPACING_RATIO);
  const maxSliderX = step * (BLOCKS_COUNT - 1);
  const iconOffset = boxWidth / 2 - ICON_WIDTH / 2 - ICON_PADDING;
  return {
    boxWidth,
    iconOffset,
    step,
    /** Where the slider stands when a finger has pulled it to `x`, and the bar that this selects. */
    drag(x: number) {
      const within = Math.min(Math.max(x, 0), maxSliderX);
      const sliderX = within + (x - within) * STRETCH;
      const index = step > 0 ? Math.round((sliderX + iconOffset) / step) : 0;
      return { index: riskIndexClamp(index), sliderX };
    },
    /** Nothing in a gap. */
    barAt(x: number): number | undefined {
      const index = BAR_HEIGHTS.findIndex(
        (_, bar) => x >= bar * step && x <= bar * step + boxWidth,
      );
      return index < 0 ? undefined : index;
    },
  };
}

export function riskIndexClamp(index: number): number {
  return Math.min(Math.max(index, 0), BLOCKS_COUNT - 1);
}
