/*
 * Draws one price as a line across the chart with a label, for the marks that build on it. The
 * height y is 0 until the first place and holds for that scale only, so the owner has to place the
 * mark again on every draw before reading it.
 */
import type { MarketChart } from '../MarketChart';
import { element, sharp, styleSet, textSet } from './element';

/** A price across the chart: a line, and the price on the axis. */
export class PriceMark {
  readonly node: HTMLDivElement;
  private readonly label: HTMLElement;
  y = 0;

  constructor(parent: HTMLElement, className: string) {
    this.node = element(parent, 'div', `mark ${className}`);
    element(this.node, 'i', 'rule');
    this.label = element(this.node, 'b', 'label');
  }

  colorsSet(line: string, label: string, text: string): void {
    styleSet(this.node, { '--line': line, '--label': label, '--label-text': text });
  }

  place(chart: MarketChart, price: number): void {
    this.y = sharp(chart.yOf(price));
    this.node.style.transform = `translateY(${this.y}px)`;
    textSet(this.label, chart.priceFormat(price));
  }

  labelShow(isShown: boolean): void {
    this.label.hidden = !isShown;
  }

  remove(): void {
    this.node.remove();
  }
}
