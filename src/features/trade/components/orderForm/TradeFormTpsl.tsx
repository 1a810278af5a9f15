import { useEffect } from 'react';
import { View } from 'react-native';
import {
  Checkbox,
  FieldBody,
  FieldContainer,
  FieldInput,
  type FormHandle,
  Styles,
  Text,
  useForm,
  useFormField,
  useFormValue,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { MarketMeta } from '../../core/market/MarketMeta';
import type { Side } from '../../core/Side';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import { useTpslPlaceholders } from '../../utils/orderForm/tradeFormTpsl';
import {
  type TradeFormTpslValues,
  useTradeFormTpslBind,
} from '../../utils/orderForm/useTradeFormTpslBind';
import { TRADE_FIELD_HEIGHT, TradeFormInput } from './TradeFormInput';
import { TRADE_CHECKBOX_TEXT } from './TradeFormReduceOnly';

type TpslProps = {
  /** The price at which the order will probably be filled. */
  entry: string | undefined;
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  side: Side;
};

const GUARDS = [
  { name: 'tp', sign: '', testID: 'Trade/Form/takeProfit' },
  { name: 'sl', sign: '-', testID: 'Trade/Form/stopLoss' },
] as const;

/** The switch of the take-profit and stop-loss inputs. */
export function TradeFormTpslSwitch({
  isOn,
  onChange,
}: {
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}) {
  const { t } = useTranslation();
  return (
    <Checkbox.Container size="l">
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
  const { sl, tp } = useFormValue(tpsl, ({ values }) => values);
  useEffect(() => {
    form.setFieldValue('stopLoss', sl);
    form.setFieldValue('takeProfit', tp);
  }, [form, sl, tp]);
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
      {GUARDS.map(({ name, sign, testID }) => (
        <View key={name} style={styles.row}>
          <TradeFormInput
            form={tpsl}
            hasUnit={false}
            market={market}
            name={name}
            placeholder={examples?.[`${name}Price`]}
            style={styles.price}
            testID={testID}
          />
          <PercentInput
            form={tpsl}
            name={`${name}Percent`}
            placeholder={examples?.[`${name}Percent`]}
            sign={sign}
          />
        </View>
      ))}
    </View>
  );
}

/** The user types how far; whether that is a gain or a loss is clear from the field. */
function PercentInput({
  form,
  name,
  placeholder,
  sign,
}: {
  form: FormHandle<TradeFormTpslValues>;
  name: 'slPercent' | 'tpPercent';
  placeholder?: string;
  sign: '' | '-';
}) {
  const { t } = useTranslation();
  const { handleBlur, handleChange, value = '' } = useFormField({ form, name });
  const shownSign = value ? (value.startsWith('-') ? '-' : '') : sign;
  return (
    <FieldContainer style={styles.percent}>
      <FieldBody style={styles.body}>
        <Text color="textHead">{shownSign === '-' ? '−' : '+'}</Text>
        <FieldInput
          accessibilityLabel={t(`trade.form.field.${name}`)}
          filter="decimal"
          maxPrec={2}
          onBlur={handleBlur}
          onChangeText={(text) => handleChange(text && `${shownSign}${text}`)}
          placeholder={placeholder?.replace('-', '')}
          testID={`Trade/Form/${name}`}
          value={value.replace('-', '')}
        />
        <Text color="textHint">%</Text>
      </FieldBody>
    </FieldContainer>
  );
}

const styles = Styles.create({
  rows: { gap: 4 },
  // Where both don't fit beside each other, the percentage goes below the price.
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  price: { flexBasis: 92, flexGrow: 5 },
  percent: { flexBasis: 72, flexGrow: 4 },
  body: { borderRadius: 10, gap: 2, height: TRADE_FIELD_HEIGHT, paddingHorizontal: 6 },
});
