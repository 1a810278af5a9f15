import { type StyleProp, View, type ViewStyle } from 'react-native';
import { textScale } from '#/platform/textScale';
import {
  ButtonInfo,
  ButtonPlainSecondary,
  FormCheckbox,
  type FormHandle,
  modalPresent,
  Styles,
  type TextProps,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { InfoModalLazy } from '#/shared/other/components/modal/InfoModalLazy';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';

/** The texts beside an order form's checkboxes: as small as its figures, centred on the box. */
export const TRADE_CHECKBOX_TEXT = {
  adjustsFontSizeToFit: true,
  // In large print two lines can be read better than one that shrinks.
  numberOfLines: textScale() > 1 ? undefined : 1,
  style: { lineHeight: 22 },
  variant: 'body-s',
} as const satisfies TextProps;

/** Lets an order only make a position smaller. */
export function TradeFormReduceOnly({
  disabled = false,
  form,
  style,
}: {
  disabled?: boolean;
  form: FormHandle<TradeFormValues>;
  style?: StyleProp<ViewStyle>;
}) {
  const explain = () =>
    modalPresent(InfoModalLazy, {
      description: t('trade.form.info.reduceOnly.description'),
      title: t('trade.form.info.reduceOnly.title'),
    });
  return (
    <View style={[styles.row, style]}>
      <FormCheckbox.Container size="l">
        <FormCheckbox
          enabled={!disabled}
          form={form}
          name="reduceOnly"
          testID="ReduceOnlyCheckbox"
        />
        <FormCheckbox.Content>
          <FormCheckbox.Text {...TRADE_CHECKBOX_TEXT}>
            {t('trade.form.reduceOnly')}
          </FormCheckbox.Text>
        </FormCheckbox.Content>
      </FormCheckbox.Container>
      <ButtonInfo
        Button={ButtonPlainSecondary}
        onPress={explain}
        size="xs"
        testID="ReduceOnlyInfo"
      />
    </View>
  );
}

const styles = Styles.create({ row: { alignItems: 'center', flexDirection: 'row', gap: 8 } });
