/*
 * Keeps one row for each pane, with the names of its studies and their values at one bar. A call
 * of place first drops the rows of panes that are gone, then moves and fills the others. Nodes are
 * made anew only when the studies of a pane change, so following the crosshair merely rewrites
 * texts.
 */
import type { MarketChart } from '../MarketChart';
import type { PaneView } from '../panes/PaneView';
import type { Plot, Study } from '../studies/Study';
import { element, styleSet, textSet } from './element';

type Value = { node: HTMLElement; study: Study; plot: Plot & { values: Float64Array } };
type Row = { node: HTMLElement; studies: Study[]; values: Value[] };

/** The studies' names and values at the top of each pane. */
export class Legend {
  private readonly rows = new Map<string, Row>();

  constructor(
    private readonly parent: HTMLElement,
    private readonly chart: MarketChart,
  ) {}

  /** Shows the values of a bar. */
  place(index: number): void {
    const { panes } = this.chart;
    for (const [id, { node }] of this.rows) {
      if (panes.has(id)) continue;
      node.remove();
      this.rows.delete(id);
    }
    for (const pane of panes.values()) this.rowPlace(pane, index);
  }

  private rowPlace(pane: PaneView, index: number): void {
    const known = this.rows.get(pane.id);
    // Compared by identity: a new array of studies brings a new row, a change within the same
    // array does not.
    const row = known?.studies === pane.studies ? known : this.rowMake(pane, known);
    styleSet(row.node, { '--top': `${this.chart.area(pane.id).top}px` });
    const plots = pane.plots.flat().filter(hasValues);
    row.values.forEach((value, place) => {
      // Matched by position, so this list must be flattened and filtered in the same order as in
      // rowMake.
      const plot = plots[place] ?? value.plot;
      // Without bars the index is -1, which finds no value and shows a dash.
      const number = plot.values[index] ?? Number.NaN;
      const text = Number.isNaN(number) ? '–' : this.chart.valueFormat(number, value.study.unit);
      textSet(value.node, text);
    });
  }

  private rowMake(pane: PaneView, known?: Row): Row {
    known?.node.remove();
    const node = element(this.parent, 'div', 'legend');
    const values = pane.studies.flatMap((study, place) => {
      const group = element(node, 'span', 'study', study.title ?? this.chart.config.texts.volume);
      // The plots of a pane run parallel to its studies.
      return pane.plots[place]!.filter(hasValues).map((plot) => {
        const value = element(group, 'b', '');
        if (plot.kind === 'line') value.style.color = plot.color;
        return { node: value, study, plot };
      });
    });
    const row = { node, studies: pane.studies, values };
    this.rows.set(pane.id, row);
    return row;
  }
}

function hasValues(plot: Plot): plot is Value['plot'] {
  return plot.kind === 'line' || plot.kind === 'columns';
}
