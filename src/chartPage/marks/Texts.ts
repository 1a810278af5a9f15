/*
 * Shows a changing list of texts with a pool of nodes that only grows, so that a redraw reuses
 * nodes instead of making them. Texts go to nodes by their position in the list.
 */
import { element, textSet } from './element';

export type PlacedText = { text: string; x: number; y: number };

/** Texts on the chart. Browsers draw those of a page sharper than those of a canvas. */
export class Texts {
  private readonly nodes: HTMLElement[] = [];
  private readonly places: string[] = [];

  constructor(
    private readonly parent: HTMLElement,
    private readonly className: string,
  ) {}

  place(texts: PlacedText[]): void {
    texts.forEach(({ text, x, y }, index) => {
      const node = this.nodes[index] ?? element(this.parent, 'span', this.className);
      this.nodes[index] = node;
      textSet(node, text);
      this.move(index, `translate(${x}px, ${y}px)`);
    });
    // With five nodes and three texts, the last two shrink to nothing and wait for a longer list.
    for (let index = texts.length; index < this.nodes.length; index++) this.move(index, 'scale(0)');
  }

  private move(index: number, transform: string): void {
    if (this.places[index] === transform) return;
    this.places[index] = transform;
    this.nodes[index]!.style.transform = transform;
  }
}
