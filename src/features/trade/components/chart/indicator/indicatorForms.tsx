/*
 * Builds the settings forms of the indicators from short records that name an indicator, its
 * schema and its parts by section. One generic component does the work: it opens a form through
 * useIndicatorForm, walks the sections and draws an IndicatorInput per part, all bound to the same
 * form control. The components below merely join a record to the caller's onChange, and
 * INDICATOR_FORMS finds the right one by indicator.
 */
import { Fragment, type ReactNode } from 'react';
import type { Control } from 'react-hook-form';
import { View } from 'react-native';
import type { z } from 'zod';
import { Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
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

type IndicatorFormProps = { onChange: IndicatorFormChange };

/** The parts of a settings record in the order of the form, under a heading each. */
type Sections<Indicator extends TradeIndicator> = Partial<
  Record<'levels' | 'lines' | 'params', (keyof TradeIndicatorSettings[Indicator] & string)[]>
>;

/**
 * One type parameter ties the three together, so a schema or part name of another indicator's
 * shape does not compile.
 */
type AnyFormProps<Indicator extends TradeIndicator> = IndicatorFormProps & {
  indicator: Indicator;
  schema: z.ZodType<TradeIndicatorSettings[Indicator], TradeIndicatorSettings[Indicator]>;
  sections: Sections<Indicator>;
};

/**
 * Parts named here may take any number, negative ones too; the minus button of other numeric parts
 * stops at 1.
 */
const LEVELS = ['lowerlimit', 'upperlimit'];

/**
 * Sections appear in the order in which the record writes them, and a section left out draws
 * nothing, heading included.
 */
function IndicatorForm<Indicator extends TradeIndicator>({
  indicator,
  onChange,
  schema,
  sections,
}: AnyFormProps<Indicator>) {
  const styles = useStyles(sheet);
  // The factory turns the form's values into the studies that onChange receives.
  const form = useIndicatorForm(
    { indicator, onChange, schema },
    tradeIndicatorFactories[indicator] as Parameters<typeof useIndicatorForm<Indicator>>[1],
  );
  // The default settings serve as the shape: a part gets a toggle, number or colour if its default
  // has that key, whatever the store holds. A part without a default would throw at the 'in'
  // checks.
  const shapes = defaultIndicatorSettings[indicator] as Record<string, object>;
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
}

/**
 * The line is drawn before every part but the first of its section.
 */
const sheet = Styles.create(({ theme }) => ({
  form: { gap: 24 },
  line: { backgroundColor: theme.color.border, height: 1 },
}));

/** What an indicator's form is made of. */
type Form<Indicator extends TradeIndicator> = Omit<AnyFormProps<Indicator>, 'onChange'>;

/**
 * With satisfies the names stay literal, so EFI, RSI and SMA can share the list and still have it
 * checked against their own settings.
 */
const FOUR_LINES = { lines: ['line1', 'line2', 'line3', 'line4'] } satisfies Sections<'ema'>;

/**
 * Titles depend on the part's name alone, so 'upper' reads the same here as in the DC form.
 */
const BOLL: Form<'boll'> = {
  indicator: TradeIndicator.Boll,
  schema: tradeIndicatorBollSchema,
  sections: {
    params: ['length', 'mult'],
    lines: ['upper', 'median', 'lower', 'background'],
  },
};

/**
 * The record is spread last, so nothing in props can replace the indicator or its schema.
 */
export function BOLLForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...BOLL} />;
}

/**
 * Both limits are in LEVELS, which frees them from the minimum of 1.
 */
const CCI: Form<'cci'> = {
  indicator: TradeIndicator.Cci,
  schema: tradeIndicatorCciSchema,
  sections: {
    params: ['length'],
    lines: ['cci', 'background'],
    levels: ['upperlimit', 'lowerlimit'],
  },
};

function CCIForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...CCI} />;
}

const DC: Form<'dc'> = {
  indicator: TradeIndicator.Dc,
  schema: tradeIndicatorDcSchema,
  sections: {
    params: ['length'],
    lines: ['upper', 'median', 'lower', 'background'],
  },
};

function DCForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...DC} />;
}

const EFI: Form<'efi'> = {
  indicator: TradeIndicator.Efi,
  schema: tradeIndicatorEfiSchema,
  sections: FOUR_LINES,
};

function EFIForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...EFI} />;
}

const EMA: Form<'ema'> = {
  indicator: TradeIndicator.Ema,
  schema: tradeIndicatorEmaSchema,
  sections: FOUR_LINES,
};

function EMAForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...EMA} />;
}

/**
 * Two parameters share one heading, with a line between them.
 */
const MACD: Form<'macd'> = {
  indicator: TradeIndicator.Macd,
  schema: tradeIndicatorMacdSchema,
  sections: {
    params: ['fast', 'slow'],
    lines: ['macd', 'signal', 'histogram'],
  },
};

function MACDForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...MACD} />;
}

const RSI: Form<'rsi'> = {
  indicator: TradeIndicator.Rsi,
  schema: tradeIndicatorRsiSchema,
  sections: FOUR_LINES,
};

function RSIForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...RSI} />;
}

const SMA: Form<'sma'> = {
  indicator: TradeIndicator.Sma,
  schema: tradeIndicatorSmaSchema,
  sections: FOUR_LINES,
};

function SMAForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...SMA} />;
}

/**
 * The percent signs are part of the settings keys, so field paths read like '%K.color'.
 */
const STOCH: Form<'stoch'> = {
  indicator: TradeIndicator.Stoch,
  schema: tradeIndicatorStochSchema,
  sections: {
    params: ['length'],
    lines: ['%K', '%D'],
    levels: ['upperlimit', 'lowerlimit'],
  },
};

function STOCHForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...STOCH} />;
}

const STOCHRSI: Form<'stochRsi'> = {
  indicator: TradeIndicator.StochRsi,
  schema: tradeIndicatorStochRsiSchema,
  sections: {
    params: ['lengthRSI', 'lengthStoch'],
    lines: ['smoothK', 'smoothD'],
    levels: ['upperlimit', 'lowerlimit'],
  },
};

function STOCHRSIForm(props: IndicatorFormProps) {
  return <IndicatorForm {...props} {...STOCHRSI} />;
}

/** For indicators without settings. */
function NoForm(_: IndicatorFormProps): ReactNode {
  return null;
}

/**
 * The Record type demands an entry for every indicator, so a new one fails to compile until it has
 * a form or NoForm. With NoForm, onChange is never called.
 */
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
};
