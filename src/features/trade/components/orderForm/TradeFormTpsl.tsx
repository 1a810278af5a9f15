import { useEffect } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import {
  Checkbox,
  type FormHandle,
  formErrorForField,
  Styles,
  useForm,
  useFormField,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { Side } from '../../core/Side';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import { useTpslPlaceholders } from '../../utils/orderForm/tradeFormTpsl';
import {
  type TradeFormTpslValues,
  useTradeFormTpslBind,
} from '../../utils/orderForm/useTradeFormTpslBind';
import { TRADE_FIELD_HEIGHT, TradeFormInput } from './TradeFormInput';
import { TRADE_CHECKBOX_TEXT } from './TradeFormReduceOnly';
import { TradePercentInput } from './TradePercentInput';

type TpslProps = {
  /** The price at which the order will probably be filled. */
  entry: string | undefined;
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  side: Side;
};

const GUARDS = [
  { name: 'tp', testID: 'Trade/Form/takeProfit' },
  { name: 'sl', testID: 'Trade/Form/stopLoss' },
] as const;

/** The switch of the take-profit and stop-loss inputs. */
export function TradeFormTpslSwitch({
  isOn,
  onChange,
}: {
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}) {
  return (
    <Checkbox.Container size="l" style={styles.switch}>
      <Checkbox onValueChange={onChange} testID="Trade/Form/tpsl" value={isOn} />
      <Checkbox.Content>
        <Checkbox.Text {...TRADE_CHECKBOX_TEXT}>{t('trade.form.tpsl.title')}</Checkbox.Text>
      </Checkbox.Content>
    </Checkbox.Container>
  );
}

/** At which prices the position is to be closed again. What it held is gone when it goes. */
export function TradeFormTpsl({ entry, form, market, side }: TpslProps) {
  const tpsl = useForm<TradeFormTpslValues>({
    defaultValues: {
      sl: form.state.values.stopLoss ?? '',
      slPercent: '',
      tp: form.state.values.takeProfit ?? '',
      tpPercent: '',
    },
  });
  useTradeFormTpslBind({ entry, form: tpsl, market, side });
  const values = useFormValue(tpsl, (state) => state.values);
  const { sl, tp } = values;
  // The order's form holds the prices that are sent, and what the exchange had against them.
  const sent = {
    sl: useFormField({ form, name: 'stopLoss' }),
    tp: useFormField({ form, name: 'takeProfit' }),
  };
  useEffect(() => form.setFieldValue('stopLoss', sl), [form, sl]);
  useEffect(() => form.setFieldValue('takeProfit', tp), [form, tp]);
  useEffect(
    () => () => {
      form.setFieldValue('stopLoss', '');
      form.setFieldValue('takeProfit', '');
    },
    [form],
  );
  const examples = useTpslPlaceholders(market, side, entry);
  return (
    <View style={styles.rows}>
      {GUARDS.map(({ name, testID }) => (
        <View key={name} style={styles.row}>
          <TradeFormInput
            error={formErrorForField(sent[name].errors)}
            form={tpsl}
            hasUnit={false}
            market={market}
            name={name}
            placeholder={examples?.[`${name}Price`]}
            reportsRefused
            style={[styles.price, { flexBasis: priceWidth(entry, market) }]}
            testID={testID}
          />
          <TradePercentInput
            bodyStyle={styles.body}
            guard={name}
            onChange={(percent) => tpsl.setFieldValue(`${name}Percent`, percent)}
            placeholder={examples?.[`${name}Percent`]}
            style={styles.percent}
            testID={`Trade/Form/${name}Percent`}
            value={values[`${name}Percent`]}
          />
        </View>
      ))}
    </View>
  );
}

/** Room for every digit that a price near the entry can have. */
function priceWidth(entry: string | undefined, market: MarketMeta): number {
  const whole = entry?.split('.')[0]?.length ?? 1;
  return Math.max(92, 24 + 9 * (whole + 1 + tradeMarketPricePrecision(market)));
}

const styles = Styles.create({
  // Clear of what a finger meets of the slider above.
  switch: { marginTop: 4 },
  rows: { gap: 4 },
  // Where both don't fit beside each other, the percentage goes below the price.
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  price: { flexGrow: 5, flexShrink: 1 },
  percent: { flexBasis: 72, flexGrow: 4 },
  body: { borderRadius: 10, height: TRADE_FIELD_HEIGHT, paddingHorizontal: 6 },
});
