import type { Columns } from '../bars/Columns';

export type LinePlot = { kind: 'line'; values: Float64Array; color: string };
/** Columns that stand on a level; each has one of the colours. */
export type ColumnsPlot = {
  kind: 'columns';
  values: Float64Array;
  colors: string[];
  colorOf: (index: number) => number;
  opacity: number;
};
export type BandPlot = { kind: 'band'; from: Float64Array; to: Float64Array; color: string };
export type LevelPlot = { kind: 'level'; value: number; color: string };
/** The strip between two levels. */
export type StripPlot = { kind: 'strip'; from: number; to: number; color: string };

/** What a study draws, from the back to the front. */
export type Plot = BandPlot | ColumnsPlot | LevelPlot | LinePlot | StripPlot;

export type Study = {
  /** Studies with the same key share a pane below the prices; those of the prices have none. */
  pane: string | null;
  /** How the legend names it; volume is named in the user's language. */
  title?: string;
  /** Large numbers are shortened, and prices have the market's decimals. */
  unit: 'amount' | 'percent' | 'price';
  plots: (columns: Columns) => Plot[];
};
