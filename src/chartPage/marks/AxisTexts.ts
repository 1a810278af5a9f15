import { type MarketChart, PRICE_PANE } from '../MarketChart';
import { element } from './element';
import { type PlacedText, Texts } from './Texts';

/** Times nearer to the left edge would be cut off. */
const EDGE = 18;
/** How near a label a text would be covered. */
const REACH = 14;
/** How near a line would run through a text. */
const LINE_REACH = 8;

/** Moves a text up (-1) or down (1) until no line runs through it. */
export function besideLines(y: number, direction: number, lines: number[]): number {
  return lines
    .toSorted((a, b) => direction * (a - b))
    .reduce(
      (at, line) => (Math.abs(at - line) < LINE_REACH ? line + direction * LINE_REACH : at),
      y,
    );
}

/** The values and times along the edges, and the highest and lowest price in sight. */
export class AxisTexts {
  private readonly values: Texts;
  private readonly times: Texts;
  private readonly before: Texts;
  private readonly after: Texts;

  constructor(
    parent: HTMLElement,
    private readonly chart: MarketChart,
  ) {
    const node = element(parent, 'div', 'axes');
    this.values = new Texts(node, 'value');
    this.times = new Texts(node, 'moment');
    this.before = new Texts(node, 'extreme before');
    this.after = new Texts(node, 'extreme after');
  }

  /** Leaves out the prices under the labels at these heights, and keeps off the lines. */
  place({ labels, lines }: { labels: number[]; lines: number[] }): void {
    const { chart } = this.chart;
    const { width } = this.chart.area();
    const values = [...this.chart.panes.keys()].flatMap((id): PlacedText[] => {
      const area = this.chart.area(id);
      return chart
        .getYAxes({ paneId: id })[0]!
        .getTicks()
        .filter(
          ({ coord }) => id !== PRICE_PANE || !labels.some((y) => Math.abs(coord - y) < REACH),
        )
        .map(({ coord, text }) => ({ text, x: width, y: area.top + coord }));
    });
    this.values.place(values);
    const y = chart.getSize()!.height;
    const times = this.chart.times.filter(({ coord }) => coord > EDGE);
    this.times.place(times.map(({ coord, text }) => ({ text, x: coord, y })));
    const extremes = this.chart
      .extremes()
      .map((each, index) => ({ ...each, y: besideLines(each.y, index === 0 ? -1 : 1, lines) }));
    this.before.place(extremes.filter(({ side }) => side < 0));
    this.after.place(extremes.filter(({ side }) => side > 0));
  }
}
