import type { TextLine } from '#/platform/textLines';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';

/**
 * Where every glyph of a value starts, and where the last one ends. The lines hold the value without
 * its first character, without its first two and so on, so that each glyph keeps the spacing that it
 * has inside the whole value.
 */
export function textInputGlyphsEdges(lines: TextLine[]): { edges: number[]; value: string } {
  const [whole] = lines;
  if (!whole) return captureUnreachable('Measured glyphs with 0 lines');
  const edges = lines.map(({ width }) => whole.width - width);
  return { edges: [...edges, whole.width], value: whole.text.replace(/\n$/, '') };
}
