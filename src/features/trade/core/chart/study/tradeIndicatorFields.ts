import { colorToHex } from '#/shared/designSystem';
import { chartStore } from '../../store/chartStore';
import type { TradeChartStudy } from '../bridge/TradeChartStudy';
import { defaultIndicatorSettings } from '../defaultIndicatorSettings';
import type { TradeIndicator } from '../TradeIndicator';
import type { TradeIndicatorSettings } from '../TradeIndicatorSettings';

/** An indicator's settings as the user has them now. */
function getIndicatorDefaultValues<Indicator extends TradeIndicator>(
  indicator: Indicator,
): TradeIndicatorSettings[Indicator] {
  return chartStore.getState().indicatorSettings[indicator] ?? defaultIndicatorSettings[indicator];
}

type Part = { color?: string; value?: string; visible?: boolean };
/** A settings record as a form has it while the user edits: any part may be missing. */
export type PartialSettings<Settings> = {
  [Name in keyof Settings]?: Partial<Settings[Name]>;
};
type Overrides = Record<string, TradeChartStudy['overrides'][string] | undefined>;

export function maybeToHex(color: string | undefined): string | undefined {
  return color ? colorToHex(color) : undefined;
}

/** Leaves out the entries without a value. */
export function overridesMake(overrides: Overrides): TradeChartStudy['overrides'] {
  return Object.fromEntries(
    Object.entries(overrides).filter(([, value]) => value !== undefined),
  ) as TradeChartStudy['overrides'];
}

/** Reads the parts of one indicator's settings by name, missing values from the stored record. */
export class TradeIndicatorFields {
  constructor(
    private readonly indicator: TradeIndicator,
    private readonly settings: object,
  ) {}

  part(name: string): Part | undefined {
    return (this.settings as Record<string, Part | undefined>)[name];
  }

  /** An empty text is 0. */
  number(name: string, stored = name): number {
    const fallbacks = [
      getIndicatorDefaultValues(this.indicator),
      defaultIndicatorSettings[this.indicator],
    ] as Record<string, Part | undefined>[];
    const text =
      this.part(name)?.value ?? fallbacks.map((record) => record[stored]?.value).find(Boolean);
    return Number(text);
  }

  /** Colour and visibility of a part under the names of a drawing. */
  line(name: string, key: string, visibility: 'display' | 'visible' = 'display'): Overrides {
    return {
      [`${key}.color`]: maybeToHex(this.part(name)?.color),
      [`${key}.${visibility}`]: this.part(name)?.visible,
    };
  }

  limits(): Overrides {
    return {
      ...this.line('lowerlimit', 'lowerlimit', 'visible'),
      'lowerlimit.value': this.number('lowerlimit'),
      ...this.line('upperlimit', 'upperlimit', 'visible'),
      'upperlimit.value': this.number('upperlimit'),
    };
  }
}
