/*
 * Draws one side of the conversion form: its balance, currency, amount and the same amount in the
 * other unit. One side is the edited one and shows what was typed; the other shows a figure from
 * the current preview or, until there is one, from the rates. Typing, Max and the unit switch go
 * through one update that makes this side the edited one. The form is shared, so that update
 * reaches the opposite card as well.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import { use } from 'react';
import { View } from 'react-native';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_USDT } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  FieldContainer,
  Icon,
  ModalScreenContext,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatAmount, formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { ConvertRates } from '../../core/api/convertRates';
import {
  convertAmountCut,
  convertMax,
  convertRatesShouldShowEquivalent,
  deriveAmount,
  deriveExpanded,
  deriveSideIsEquivalent,
  deriveUsdtEquivalent,
} from '../../core/convertDerive';
import {
  type ConvertForm,
  convertFormSet,
  convertFormUpdate,
  useConvertFormRequired,
  useConvertFormValues,
} from '../../core/convertForm';
import { convertPrecision } from '../../core/convertPrecision';
import { useConvertBalances } from '../../core/useConvertBalances';
import type { ConvertPreview } from '../../core/useConvertEstimate';
import { CurrencyButton } from '../currency/CurrencyButton';
import { AmountEntry, AmountError } from '../input/AmountEntry';

const ConvertCurrencyModal = modalLazy(() =>
  import('../currency/ConvertCurrencyModal').then((m) => m.ConvertCurrencyModal),
);

const { From } = ConvertDirection;
/**
 * Decimal places to which an amount in USDT is cut.
 */
const EQUIVALENT_DP = 2;

/**
 * The form is marked as touched before the picker opens, so the mark stays even if nothing is
 * chosen. If the picker rejects, the last line isn't reached and the side keeps its currency.
 */
async function currencyChoose(form: ConvertForm, side: ConvertDirection): Promise<void> {
  form.setFieldValue('userSelected', true);
  const { value } = await modalPresent(ConvertCurrencyModal, { side });
  convertFormSet(form, side, value);
}

type AvailableProps = {
  /** The most that the exchange takes at once. */
  most: string | undefined;
  /**
   * Given for the side that is paid from. Its absence hides the Max button, ignores the exchange's
   * limit and narrows the line.
   */
  onMax?: (amount: string) => void;
  testID: string;
  ticker: string;
};

function ConvertFieldAvailable({ most, onMax, testID, ticker }: AvailableProps) {
  const styles = useStyles(sheet);
  const { maybeHide } = useBalanceHidden();
  // Undefined while there are no balances to look the ticker up in; the line is drawn all the
  // same.
  const balance = useConvertBalances()?.(ticker);
  const precision = convertPrecision(useCurrencyMeta(ticker).data);
  // Worked out from the balance, the exchange's limit and the currency's precision. An empty
  // result hides the Max button, so a press has an amount to pass on.
  const max = convertMax(balance, most, precision);
  // Some exchanges convert from one balance only.
  const isLess = onMax && most !== undefined && balance?.gt(most);
  // The line names the smaller figure: with a limit of 3, a balance of 5 shows 3, and a balance of
  // 2 shows the balance with its label. Both go through `maybeHide`, so the limit doesn't give
  // away that the hidden balance is larger than it.
  return (
    <View style={[styles.available, !onMax && styles.besideSwap]}>
      <Text
        adjustsFontSizeToFit
        color="textHint"
        numberOfLines={1}
        testID={`${testID}/available`}
        variant="body-s"
      >
        {isLess
          ? maybeHide(formatMoney(most, ticker))
          : t('convert.form.balance', {
              amount: maybeHide(formatAmount(balance, { currency: ticker })),
            })}
      </Text>
      {onMax && max && (
        <Pressable hitSlop={SPACE.m} onPress={() => onMax(max)} testID={`${testID}/max`}>
          <Text color="link" font="InterSemiBold" variant="body-s">
            {t('field.max')}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

type EquivalentProps = { amount?: string; onPress?: () => void; testID: string; ticker: string };

/** The amount in the unit that isn't typed in; a press makes it the one that is. */
function ConvertFieldEquivalent({ amount = '0', onPress, testID, ticker }: EquivalentProps) {
  const styles = useStyles(sheet);
  // Also opens the accessibility label, so a screen reader hears the amount before what a press
  // does. A missing amount is shown as 0.
  const text = `≈ ${formatMoney(amount, ticker)}`;
  return (
    <Pressable
      accessibilityLabel={`${text}. ${t('convert.form.typeIn', { ticker })}`}
      hitSlop={SPACE.s}
      onPress={onPress}
      style={styles.equivalent}
      testID={`${testID}/equivalent`}
    >
      <Text numberOfLines={1} variant="body-s">
        {text}
      </Text>
      <Icon color="link" Icon={ArrowUpDown} size={14} />
    </Pressable>
  );
}

type ConvertFieldProps = {
  error?: string;
  /**
   * Its data is used just while `isCurrent` holds, and just on the side that isn't edited.
   */
  preview: ConvertPreview;
  rates: ConvertRates | undefined;
  side: ConvertDirection;
};

/** The card of one side of the form. */
export function ConvertField({ error, preview, rates, side }: ConvertFieldProps) {
  const styles = useStyles(sheet);
  const isLoggedIn = useIsLoggedIn();
  const form = useConvertFormRequired();
  const values = useConvertFormValues();
  const ticker = values[side];
  const precision = convertPrecision(useCurrencyMeta(ticker).data);
  // Before anything has been typed no side is set, and the paying side counts as the edited one.
  const isEdited = (values.editedSide ?? From) === side;
  // True while this side's amount is typed in USDT instead of its own currency. The field is then
  // labelled USDT and the line beside it shows the currency's own amount.
  const isEquivalent = deriveSideIsEquivalent(values, side);
  const label = t(`convert.form.side.${side}`);
  const testID = `Convert/${side}`;

  // The exchange's own figure replaces the derived one as soon as it is there.
  const previewed =
    !isEdited && preview.isCurrent ? preview.data?.[side === From ? 'give' : 'receive'] : undefined;
  // This side's amount in its own currency, whatever unit is typed in. If the paying side was
  // edited and a current preview says to receive "3000", the receiving card starts from that; with
  // an outdated preview it starts from the amount derived from the rates. Either is cut to the
  // currency's precision, so the figure shown can also serve as input.
  const own = convertAmountCut(previewed ?? deriveAmount(values, side, rates), precision);
  // Worked out from `own` as though it had been typed on this side, so the two units on the card
  // agree even when the amount came from the other side.
  const worth = convertAmountCut(
    deriveUsdtEquivalent({ amount: own, editedSide: side }, side, rates),
    EQUIVALENT_DP,
  );
  // Unit and amount have to change together, or a number would be read in the wrong currency. If 1
  // ETH is worth 3000 USDT, pressing the equivalent stores 3000 with `inUsdt` true, and pressing
  // again stores the ETH amount with false. Typing keeps the unit, and Max sets it back to the
  // currency, as the balance is counted in that.
  const edit = (amount: string | undefined, inUsdt: boolean) =>
    convertFormUpdate(form, {
      amount,
      editedSide: side,
      isEquivalent: inUsdt,
      side,
      userSelected: true,
    });

  // A card inside a modal sheet gets a different background from one on a screen; the context
  // tells which it is.
  const result = use(ModalScreenContext) ? styles.resultInSheet : styles.result;
  // The highlight comes before the muted look of a result. A side that is edited but not expanded
  // yields `false`, which a style array ignores, and so keeps the plain card.
  const look = deriveExpanded(values, side) ? styles.active : !isEdited && result;
  return (
    <FieldContainer error={error} style={[styles.card, look]} testID={testID}>
      <View style={styles.header}>
        <Text color="textHint" numberOfLines={1} style={{ flexShrink: 0 }} variant="body-s">
          {label}
        </Text>
        {isLoggedIn && (
          <ConvertFieldAvailable
            most={rates?.maxGive}
            onMax={side === From ? (amount) => edit(amount, false) : undefined}
            testID={testID}
            ticker={ticker}
          />
        )}
      </View>
      <View style={styles.header}>
        <CurrencyButton
          label={label}
          onPress={() => currencyChoose(form, side)}
          testID={`${testID}/currency`}
          ticker={ticker}
        />
        {(isEquivalent || (rates && convertRatesShouldShowEquivalent(rates))) && (
          <ConvertFieldEquivalent
            amount={isEquivalent ? own : worth}
            onPress={() => edit(isEquivalent ? own : worth, !isEquivalent)}
            testID={testID}
            ticker={isEquivalent ? ticker : CURRENCY_USDT}
          />
        )}
      </View>
      <AmountEntry
        accessibilityLabel={label}
        amount={isEdited ? values.amount : own}
        currency={isEquivalent ? CURRENCY_USDT : ticker}
        onAmountChange={(amount) => edit(amount, isEquivalent)}
        // Whoever begins to type an amount means it in the currencies that stand there now.
        onFocus={() => convertFormUpdate(form, { side, userSelected: true })}
        testID={`${testID}/amount`}
      />
      <AmountError testID={testID} />
    </FieldContainer>
  );
}

/**
 * The border's width is set in `card` and the variants change colours alone, even where the border
 * is transparent, so a card keeps its size when it turns from result to active.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.form,
    borderColor: theme.color.border,
    borderRadius: RADIUS.l,
    borderWidth: 1,
    gap: SPACE.xxs,
    // What is wrong with the amount stays clear of the button between the cards.
    paddingBottom: SPACE.l + SPACE.xs,
    paddingHorizontal: SPACE.l,
    paddingTop: SPACE.s,
  },
  active: { borderColor: theme.color.accentBlue },
  result: { backgroundColor: theme.color.bgLayer1, borderColor: 'transparent' },
  resultInSheet: { backgroundColor: theme.color.buttonSecondary, borderColor: 'transparent' },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
  },
  available: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.s },
  // The button between the cards reaches into the lower one's first line.
  besideSwap: { maxWidth: '42%' },
  equivalent: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.xs },
}));
