import { dateFromMilliseconds } from '#/shared/time/date';
import { dateFormat, dateFormatWithMask } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { ChartDims } from './chartMake';

/** The label of the date at an index, or nothing where there is no room for one. */
export type ChartLabelFormatter = (value: unknown, index: number) => string | undefined;

type Options = {
  /** Milliseconds since the epoch, oldest first. */
  dateArray: readonly number[];
  dims: ChartDims;
  hideLastDate?: boolean;
};

/** What the value axis takes of the chart's width. */
const AXIS_WIDTH = 25;
const LABEL_WIDTH = 40;
/** With more dates than this, only the ends are labelled, with whole dates. */
const DENSE_COUNT = 31;
/** A whole date at an end stands this share of the dates away from it, so that it isn't cut. */
const DENSE_EDGE_DIVISOR = 10;
const FULL_COUNT_MAX = 10;
const STEP_MIN = 2;

export function xAxisFormatterFn(options: Options): ChartLabelFormatter {
  return options.dateArray.length > DENSE_COUNT ? labelsAtEnds(options) : labelsInSteps(options);
}

function labelsAtEnds({ dateArray, hideLastDate }: Options): ChartLabelFormatter {
  const last = dateArray.length - 1;
  const edge = Math.round(dateArray.length / DENSE_EDGE_DIVISOR);
  const text = (index: number) =>
    dateFormat(dateFromMilliseconds(dateArray[index]!), { unit: TimeUnit.Day });
  const labels = hideLastDate
    ? new Map([
        [0, text(0)],
        [last - edge, text(last - 1)],
      ])
    : new Map([
        [edge, text(0)],
        [last, text(last)],
      ]);
  return (_value, index) => labels.get(index);
}

function labelsInSteps({ dateArray, dims, hideLastDate }: Options): ChartLabelFormatter {
  const last = dateArray.length - 1;
  const fitting = Math.max(1, Math.floor((dims.width - AXIS_WIDTH) / LABEL_WIDTH));
  const isFull = dateArray.length <= Math.min(fitting, FULL_COUNT_MAX);
  const step = isFull ? 1 : Math.max(Math.floor((dateArray.length / fitting) * 2) / 2, STEP_MIN);
  return (_value, index) => {
    const date = dateArray[index];
    const isLabelled = (hideLastDate ? index : last - index) % step === 0;
    return date === undefined || (hideLastDate && index === last) || !isLabelled
      ? undefined
      : dateFormatWithMask(dateFromMilliseconds(date), { mask: 'DD.MM' });
  };
}
