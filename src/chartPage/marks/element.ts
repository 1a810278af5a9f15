/** Adds an element to the page. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  parent: HTMLElement,
  tag: Tag,
  className: string,
  text = '',
): HTMLElementTagNameMap[Tag] {
  const node = document.createElement(tag);
  node.className = className;
  node.textContent = text;
  parent.append(node);
  return node;
}

/** Writes only what differs: browsers lay out again after every write. */
export function textSet(node: HTMLElement, text: string): void {
  if (node.textContent !== text) node.textContent = text;
}

/** The nearest place on which a line is sharp. */
export function sharp(place: number): number {
  return Math.round(place * devicePixelRatio) / devicePixelRatio;
}

export function styleSet(node: HTMLElement, values: Record<string, string>): void {
  for (const [name, value] of Object.entries(values)) node.style.setProperty(name, value);
}
