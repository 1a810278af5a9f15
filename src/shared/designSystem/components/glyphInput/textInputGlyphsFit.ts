type TextInputGlyphsFit = {
  /** Wider than the space even at the minimum scale. */
  isClipped: boolean;
  scale: number;
  /** Centres a clipped text: half of what sticks out, as a negative number. */
  shift: number;
};

/** Scales a text down to the available width, but not below the minimum scale. */
export function textInputGlyphsFit(
  available: number,
  natural: number,
  minimumScale: number,
): TextInputGlyphsFit {
  const smallest = natural * minimumScale;
  const isClipped = smallest > available;
  return {
    isClipped,
    scale: natural <= available ? 1 : Math.max(minimumScale, available / natural),
    shift: isClipped ? (available - smallest) / 2 : 0,
  };
}

/** How many characters, from the first, end within a width. */
export function textInputGlyphsVisibleCount(edges: number[], width: number): number {
  const ends = edges.slice(1);
  const beyond = ends.findIndex((end) => end > width);
  return beyond < 0 ? ends.length : beyond;
}
