/**
 * Numbers for a shader, as a picture: one row for each list and one pixel for each number. A number
 * is kept to 1/512 in the 24 bits of red, green and blue.
 */
const HIGHLIGHTS_TREE_DATA_OFFSET = 8192;
const HIGHLIGHTS_TREE_DATA_STEPS = 512;

type HighlightsTreeDataImage = { height: number; pixels: Uint8Array; width: number };

/** `width` is at least the length of the longest row; what isn't written reads as -8192. */
export function highlightsTreeDataImage(
  rows: readonly (readonly number[])[],
  width: number,
): HighlightsTreeDataImage {
  const pixels = new Uint8Array(rows.length * width * 4);
  rows.forEach((row, rowIndex) => {
    row.forEach((value, index) => {
      const stored = Math.floor(
        (value + HIGHLIGHTS_TREE_DATA_OFFSET) * HIGHLIGHTS_TREE_DATA_STEPS + 0.5,
      );
      const at = (rowIndex * width + index) * 4;
      pixels[at] = stored >> 16;
      pixels[at + 1] = stored >> 8;
      pixels[at + 2] = stored;
      pixels[at + 3] = 255;
    });
  });
  return { height: rows.length, pixels, width };
}

/** The shader's function `<name>Value(row, index)`, which reads the data image called `name`. */
export function highlightsTreeDataDecoder(name: string): string {
  return `
float ${name}Value(float row, float index) {
  vec2 place = vec2(index + 0.5, row + 0.5) / vec2(textureSize(${name}, 0));
  vec3 bytes = floor(texture(${name}, place).rgb * 255.0 + 0.5);
  float stored = bytes.r * 65536.0 + bytes.g * 256.0 + bytes.b;
  return stored / ${HIGHLIGHTS_TREE_DATA_STEPS}.0 - ${HIGHLIGHTS_TREE_DATA_OFFSET}.0;
}`;
}
