/*
 * Wraps the loose inputs and overrides of one study, so that formulas get usable numbers and plots
 * get their colours. The methods that return plots ask `shows` first and give an empty list for a
 * hidden part, which lets callers spread the results without checking.
 */
import type { TradeChartStudy } from '#/features/trade/core/chart/bridge/TradeChartStudy';
import type { LevelPlot, LinePlot, Plot } from './Study';

/** A study's settings, read by the names that the app gives them. */
export class StudySettings {
  constructor(private readonly study: TradeChartStudy) {}

  /** A period. An empty field arrives as 0, which nothing can be computed with. */
  length(id: string): number {
    return Math.max(1, Math.round(this.number(id)));
  }

  number(id: string): number {
    return this.study.inputs?.find((input) => input.id === id)?.value ?? 0;
  }

  /** Grey where the user's colour is missing. */
  color(part: string): string {
    return String(this.study.overrides[`${part}.color`] ?? '#8a93a6');
  }

  colorAt(key: string): string {
    return String(this.study.overrides[key]);
  }

  opacity(part: string): number {
    // A transparency of 30 percent gives an opacity of 0.7.
    return 1 - Number(this.study.overrides[`${part}.transparency`] ?? 0) / 100;
  }

  shows(part: string): boolean {
    const { overrides } = this.study;
    // `display` wins over `visible`, and a part with neither is shown.
    return (
      (overrides[`${part}.display`] ?? overrides[`${part}.visible`] ?? true) !== false &&
      overrides[`${part}.transparency`] !== 100
    );
  }

  line(part: string, values: Float64Array): LinePlot[] {
    return this.shows(part) ? [{ kind: 'line', values, color: this.color(part) }] : [];
  }

  level(part: string): LevelPlot[] {
    // Without an override this is NaN, and the level is left out.
    const value = Number(this.study.overrides[`${part}.value`]);
    return this.shows(part) && !Number.isNaN(value)
      ? [{ kind: 'level', value, color: this.color(part) }]
      : [];
  }

  levels(background?: string): Plot[] {
    const [lower, upper] = [this.level('lowerlimit'), this.level('upperlimit')];
    // The strip needs both limits on show, and comes first to lie behind them.
    const strip =
      background && this.shows(background) && lower[0] && upper[0]
        ? [
            {
              kind: 'strip' as const,
              from: lower[0].value,
              to: upper[0].value,
              color: this.color(background),
            },
          ]
        : [];
    return [...strip, ...lower, ...upper];
  }
}
