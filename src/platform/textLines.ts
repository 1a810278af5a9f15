export type TextLine = { text: string; width: number };

/** The lines of a drawn text that is broken by line breaks alone, with their widths in points. */
export function textLinesRead(element: unknown): TextLine[] {
  const node = element instanceof HTMLElement ? element.firstChild : null;
  if (!(node instanceof Text)) return [];
  const range = document.createRange();
  let start = 0;
  return node.data.split('\n').map((text) => {
    range.setStart(node, start);
    range.setEnd(node, start + text.length);
    start += text.length + 1;
    return { text, width: range.getBoundingClientRect().width };
  });
}

/** The lines into which a drawn text is wrapped, each with the space at its end. */
export function textLinesWrapped(element: unknown): string[] {
  const node = element instanceof HTMLElement ? element.firstChild : null;
  if (!(node instanceof Text)) return [];
  const range = document.createRange();
  const lines: string[] = [];
  let bottom = Number.NEGATIVE_INFINITY;
  for (let index = 0; index < node.length; index += 1) {
    range.setStart(node, index);
    range.setEnd(node, index + 1);
    const box = range.getBoundingClientRect();
    // A space at the end of a line may have no box of its own.
    if (box.width && box.top >= bottom - 1) {
      lines.push('');
      bottom = box.bottom;
    }
    lines[Math.max(0, lines.length - 1)] = (lines.at(-1) ?? '') + node.data[index];
  }
  return lines;
}
