/*
 * Lets the user type a limit price or hand it over to a best-price role, with the form's bboType
 * deciding which of the two is drawn. Without a role there is a text input, plus a chip that opens
 * the role modal where the market offers roles. With a role the same modal opens from a row that
 * shows the form's price as text. Choosing or clearing a role just writes bboType, and the new
 * value brings the other view on the next render.
 */
import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { type TextInput, View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { fieldFillFollow } from '#/platform/fieldFill';
import {
  type FormHandle,
  Icon,
  modalLazy,
  modalPresent,
  Pressable,
  Styles,
  Text,
  useFormValue,
  useStyles,
} from '#/shared/designSystem';
import { useEvent } from '#/shared/eventbus/useEvent';
import { formatAbout, formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import type { TradeOrderRestrictionBboState } from '../../core/order/restriction/tradeOrderRestrictionStates';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import { useTradeFormBboPrice } from '../../utils/orderForm/useTradeFormBboPrice';
import { TRADE_FIELD_CORNER_SLOP, TRADE_FIELD_HEIGHT, TradeFormInput } from './TradeFormInput';

const TradeFormFieldBboModal = modalLazy(() =>
  import('./TradeFormFieldBboModal').then((m) => m.TradeFormFieldBboModal),
);

type Props = {
  /** Known to the owner; else it is the order book's. */
  bboPrice?: string;
  /** The roles that the market offers; nothing where orders can't follow the best price. */
  bboRestriction?: TradeOrderRestrictionBboState;
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  mode: TradeMode;
  orderType: TradeOrderType;
  side: TradeFormSide;
};

/** A typed price, or the best one of the order book. */
export function TradeFormFieldPriceBbo({ bboPrice, bboRestriction, form, market, side }: Props) {
  const styles = useStyles(sheet);
  // Both values are read from the form and not kept in local state, so a change made elsewhere,
  // such as a role set by the restriction hook's callback, switches the view as well.
  const type = useFormValue(form, ({ values }) => values.bboType);
  const price = useFormValue(form, ({ values }) => values.price);
  // Filled while the text input is mounted. Under a best-price role that input is gone, so the
  // depth handler below passes null.
  const input = useRef<TextInput>(null);
  // Runs above the early return, as hooks must: the component moves between its two views without
  // remounting, and the order of hooks has to stay the same.
  useTradeFormBboPrice({ bboPrice, form, market, side });
  // A row of the book that kept the focus would give another price to the Enter key.
  useEvent('depth', () => fieldFillFollow(input.current));

  const select = async () => {
    const { options } = bboRestriction!;
    // The current role goes in as type, undefined when the chip opened the modal, and the form is
    // written after the modal has resolved.
    form.setFieldValue('bboType', await modalPresent(TradeFormFieldBboModal, { options, type }));
  };

  if (!type) {
    return (
      <TradeFormInput
        form={form}
        market={market}
        name="price"
        ref={input}
        testID="Trade/Form/price"
      >
        {bboRestriction && (
          <Pressable
            hitSlop={TRADE_FIELD_CORNER_SLOP}
            onPress={select}
            style={styles.chip}
            testID="Trade/Form/bbo"
          >
            <Text color="link" font="InterMedium" variant="body-xs">
              {t('trade.form.bbo.action')}
            </Text>
          </Pressable>
        )}
      </TradeFormInput>
    );
  }
  // The price shown is the form's own, marked as approximate. The clear button is left out just
  // where a role is required. With no restriction at all it stays, so that a role still in the
  // form can be removed.
  return (
    <View style={styles.field}>
      <Pressable
        onPress={select}
        pressIndication={null}
        style={styles.text}
        testID="Trade/Form/bbo"
      >
        <Text color="textHint" numberOfLines={1} variant="body-xs">
          {t(`trade.form.bbo.${type}`)}
        </Text>
        <Text color="textHead" font="InterNumbers" numberOfLines={1} testID="Trade/Form/bboPrice">
          {formatAbout(formatNumber(price, { exact: true }))}
        </Text>
      </Pressable>
      {!bboRestriction?.required && (
        <Pressable
          accessibilityLabel={t('trade.form.bbo.clear')}
          isControl
          onPress={() => form.setFieldValue('bboType', undefined)}
          testID="Trade/Form/bboClear"
        >
          <Icon color="iconSecondary" Icon={X} size={18} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The best-price row takes its height from the same constant as the typed input's default minimum,
 * 48, so switching between them keeps the fields below in place.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  chip: {
    backgroundColor: color.accentBlueA10,
    borderRadius: 4,
    marginRight: -4,
    paddingHorizontal: 6,
    paddingVertical: 1,
  },
  field: {
    alignItems: 'center',
    backgroundColor: color.accentBlueA10,
    borderRadius: 10,
    flexDirection: 'row',
    gap: 8,
    height: TRADE_FIELD_HEIGHT,
    paddingHorizontal: 11,
  },
  text: { flex: 1 },
}));
