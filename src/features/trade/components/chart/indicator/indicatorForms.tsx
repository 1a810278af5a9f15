import { Fragment } from 'react';
import type { Control } from 'react-hook-form';
import { View } from 'react-native';
import type { z } from 'zod';
import { Styles, Text, useStyles } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { defaultIndicatorSettings } from '../../../core/chart/defaultIndicatorSettings';
import { tradeIndicatorFactories } from '../../../core/chart/study/tradeIndicatorFactories';
import {
  tradeIndicatorBollSchema,
  tradeIndicatorCciSchema,
  tradeIndicatorDcSchema,
  tradeIndicatorEfiSchema,
  tradeIndicatorEmaSchema,
  tradeIndicatorMacdSchema,
  tradeIndicatorRsiSchema,
  tradeIndicatorSmaSchema,
  tradeIndicatorStochRsiSchema,
  tradeIndicatorStochSchema,
} from '../../../core/chart/study/tradeIndicatorSchemas';
import { TradeIndicator } from '../../../core/chart/TradeIndicator';
import type { TradeIndicatorSettings } from '../../../core/chart/TradeIndicatorSettings';
import { IndicatorInput } from './IndicatorInput';
import { type IndicatorFormChange, useIndicatorForm } from './useIndicatorForm';

export type IndicatorFormProps = { onChange: IndicatorFormChange };

/** The parts of a settings record in the order of the form, under a heading each. */
type Sections<Indicator extends TradeIndicator> = Partial<
  Record<'levels' | 'lines' | 'params', (keyof TradeIndicatorSettings[Indicator] & string)[]>
>;

const LEVELS = ['lowerlimit', 'upperlimit'];

function indicatorFormMake<Indicator extends TradeIndicator>(
  indicator: Indicator,
  schema: z.ZodType<TradeIndicatorSettings[Indicator], TradeIndicatorSettings[Indicator]>,
  sections: Sections<Indicator>,
) {
  const shapes = defaultIndicatorSettings[indicator] as Record<string, object>;
  return function IndicatorForm({ onChange }: IndicatorFormProps) {
    const { t } = useTranslation();
    const styles = useStyles(sheet);
    const form = useIndicatorForm(
      { indicator, onChange, schema },
      tradeIndicatorFactories[indicator] as Parameters<typeof useIndicatorForm<Indicator>>[1],
    );
    return (
      <View style={styles.form}>
        {Object.entries(sections).map(([section, parts]) => (
          <View key={section}>
            <Text color="textHint" variant="body-s">
              {t(`indicatorSettings.section.${section}`)}
            </Text>
            {parts.map((part, index) => (
              <Fragment key={part}>
                {index > 0 && <View style={styles.line} />}
                <IndicatorInput
                  control={form.control as unknown as Control}
                  has={{
                    color: 'color' in shapes[part]!,
                    value: 'value' in shapes[part]!,
                    visible: 'visible' in shapes[part]!,
                  }}
                  isLevel={LEVELS.includes(part)}
                  name={part}
                  title={t(`indicatorSettings.part.${part}`)}
                />
              </Fragment>
            ))}
          </View>
        ))}
      </View>
    );
  };
}

const sheet = Styles.create(({ theme }) => ({
  form: { gap: 24 },
  line: { backgroundColor: theme.color.border, height: Styles.hairlineWidth },
}));

const fourLines = { lines: ['line1', 'line2', 'line3', 'line4'] } satisfies Sections<'ema'>;

export const BOLLForm = indicatorFormMake(TradeIndicator.Boll, tradeIndicatorBollSchema, {
  params: ['length', 'mult'],
  lines: ['upper', 'median', 'lower', 'background'],
});

export const CCIForm = indicatorFormMake(TradeIndicator.Cci, tradeIndicatorCciSchema, {
  params: ['length'],
  lines: ['cci', 'background'],
  levels: ['upperlimit', 'lowerlimit'],
});

export const DCForm = indicatorFormMake(TradeIndicator.Dc, tradeIndicatorDcSchema, {
  params: ['length'],
  lines: ['upper', 'median', 'lower', 'background'],
});

export const EFIForm = indicatorFormMake(TradeIndicator.Efi, tradeIndicatorEfiSchema, fourLines);
export const EMAForm = indicatorFormMake(TradeIndicator.Ema, tradeIndicatorEmaSchema, fourLines);

export const MACDForm = indicatorFormMake(TradeIndicator.Macd, tradeIndicatorMacdSchema, {
  params: ['fast', 'slow'],
  lines: ['macd', 'signal', 'histogram'],
});

export const RSIForm = indicatorFormMake(TradeIndicator.Rsi, tradeIndicatorRsiSchema, fourLines);
export const SMAForm = indicatorFormMake(TradeIndicator.Sma, tradeIndicatorSmaSchema, fourLines);

export const STOCHForm = indicatorFormMake(TradeIndicator.Stoch, tradeIndicatorStochSchema, {
  params: ['length'],
  lines: ['%K', '%D'],
  levels: ['upperlimit', 'lowerlimit'],
});

export const STOCHRSIForm = indicatorFormMake(
  TradeIndicator.StochRsi,
  tradeIndicatorStochRsiSchema,
  {
    params: ['lengthRSI', 'lengthStoch'],
    lines: ['smoothK', 'smoothD'],
    levels: ['upperlimit', 'lowerlimit'],
  },
);

/** For indicators without settings. */
export function NoForm(_: IndicatorFormProps) {
  return null;
}

export const INDICATOR_FORMS: Record<TradeIndicator, typeof NoForm> = {
  boll: BOLLForm,
  cci: CCIForm,
  dc: DCForm,
  efi: EFIForm,
  ema: EMAForm,
  macd: MACDForm,
  rsi: RSIForm,
  sma: SMAForm,
  stoch: STOCHForm,
  stochRsi: STOCHRSIForm,
  volume: NoForm,
} as Record<TradeIndicator, (props: IndicatorFormProps) => null>;
