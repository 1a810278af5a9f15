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
