import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { MAIN_BUTTON, MAIN_BUTTON_OF_SEVERAL } from '#/platform/formMarks';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonBuy,
  ButtonSell,
  ButtonSimple,
  type FormHandle,
  Styles,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type TradeSideExtended,
  tradeSideExtendedIsBuy,
} from '../../core/position/TradeSideExtended';
import { tradeFormSideName } from '../../utils/orderForm/tradeFormSideName';
import type { TradeFormSubmitSide } from '../../utils/orderForm/useTradeOrderForm';

/** One button for each side that the order can have; guests get the way to the login. */
export function TradeFormSubmitButtons<Values>({
  form,
  isBusy,
  market: { stockTicker },
  mode,
  sides,
  submit,
}: {
  form: FormHandle<Values>;
  /** The order was sent from another form that shows it. */
  isBusy?: boolean;
  market: MarketMeta;
  mode: TradeMode;
  sides: readonly TradeSideExtended[];
  submit: TradeFormSubmitSide<Values>;
}) {
  const isLoggedIn = useIsLoggedIn();
  const navigation = useNavigation();
  // A balance or a price may change them before the finger is lifted: a press does what the button did when touched.
  const { isSubmitting, values } = useFormValue(form, (state) => ({
    isSubmitting: state.isSubmitting,
    values: state.values,
  }));
  if (!isLoggedIn) {
    return (
      <ButtonSimple
        onPress={() => navigation.navigate('Login')}
        style={styles.button}
        testID="Trade/Form/login"
        text={t('trade.form.login')}
      />
    );
  }
  return (
    <View style={{ gap: 8 }}>
      {sides.map((side) => (
        <ButtonSimple
          {...(sides.length === 1 ? MAIN_BUTTON : MAIN_BUTTON_OF_SEVERAL)}
          Button={tradeSideExtendedIsBuy(side) ? ButtonBuy : ButtonSell}
          disabled={isSubmitting || isBusy}
          key={side}
          onPress={() => submit(side, values)}
          style={styles.button}
          testID={`Trade/Form/submit/${side}`}
          text={tradeFormSideName(side, mode, stockTicker)}
        />
      ))}
    </View>
  );
}

// Narrow forms need the room for the button's text.
const styles = Styles.create({ button: { paddingHorizontal: 8 } });
