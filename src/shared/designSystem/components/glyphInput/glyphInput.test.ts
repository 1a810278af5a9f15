/*
 * Checks the arithmetic of glyph inputs without rendering: scaling a text into a width, finding
 * glyph edges and counting the glyphs that fit.
 */
import { textInputGlyphsEdges } from './textInputGlyphsEdges';
import { textInputGlyphsFit, textInputGlyphsVisibleCount } from './textInputGlyphsFit';

// 400 gives 300 / 400 = 0.75. At 800 the minimum scale still leaves 400, so the shift is (300 -
// 400) / 2 = -50.
test.each([
  [200, { isClipped: false, scale: 1, shift: 0 }],
  [300, { isClipped: false, scale: 1, shift: 0 }],
  [400, { isClipped: false, scale: 0.75, shift: 0 }],
  [600, { isClipped: false, scale: 0.5, shift: 0 }],
  [800, { isClipped: true, scale: 0.5, shift: -50 }],
])('a text %d wide fits into 300 as %j', (natural, fit) => {
  expect(textInputGlyphsFit(300, natural, 0.5)).toEqual(fit);
});

test('glyph edges come from the widths of the value’s suffixes', () => {
  const lines = [
    { text: '1,5', width: 24 },
    { text: ',5', width: 14 },
    { text: '5', width: 10 },
  ];
  const { edges, value } = textInputGlyphsEdges(lines);
  expect({ edges, value }).toEqual({ edges: [0, 10, 14, 24], value: '1,5' });
  // The glyphs end at 10, 14 and 24; one that ends exactly at the width counts, so 14 gives 2.
  expect([9, 14, 23, 24, 99].map((width) => textInputGlyphsVisibleCount(edges, width))).toEqual([
    0, 2, 2, 3, 3,
  ]);
  expect(textInputGlyphsVisibleCount([0], 10)).toBe(0);
});
