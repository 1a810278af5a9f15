import type { Chart, IndicatorDrawParams } from 'klinecharts';
import type { Columns } from '../bars/Columns';
import { type Frame, frameMake } from '../draw/Frame';
import { gridDraw } from '../draw/gridDraw';
import { plotsDraw } from '../draw/plotsDraw';
import type { Plot, Study } from '../studies/Study';

export type DrawParams = Pick<
  IndicatorDrawParams<unknown, unknown, unknown>,
  'bounding' | 'chart' | 'ctx' | 'xAxis' | 'yAxis'
>;

/** A pane of the chart with its studies. */
export class PaneView {
  studies: Study[] = [];
  /** Of each study, its plots over the bars at hand. */
  plots: Plot[][] = [];

  constructor(readonly id: string) {}

  compute(columns: Columns): void {
    this.plots = this.studies.map((study) => study.plots(columns));
  }

  /** `below` draws what lies between the grid and the studies. */
  draw(
    { bounding, chart, ctx, xAxis, yAxis }: DrawParams,
    gridColor: string,
    below: (frame: Frame) => void,
  ): void {
    const frame = frameMake(ctx, chart, bounding, yAxis);
    ctx.setTransform(1, 0, 0, 1, 0, 0);
    gridDraw(frame, gridColor, xAxis.getTicks(), yAxis.getTicks());
    if (frame.to === 0) return;
    below(frame);
    for (const plots of this.plots) plotsDraw(frame, plots);
  }
}

export type PaneArea = { top: number; width: number; height: number; axisWidth: number };

/** Where a pane lies on the page, in CSS pixels. */
export function paneArea(chart: Chart, id: string): PaneArea {
  const pane = chart.getSize(id);
  const main = chart.getSize(id, 'main');
  const width = main?.width ?? 0;
  return {
    top: pane?.top ?? 0,
    height: pane?.height ?? 0,
    width,
    axisWidth: (pane?.width ?? 0) - width,
  };
}
