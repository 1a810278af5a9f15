// For forms that take money from one balance.

import { type ReactNode, useEffect, useEffectEvent } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import {
  AlertAccent,
  AlertWarning,
  ButtonSimple,
  type FormFieldName,
  type FormHandle,
  Pressable,
  Text,
  useFormValue,
} from '#/shared/designSystem';
import { formFieldErrorsClear } from '#/shared/designSystem/components/formHeadless/formSubmitErrors';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useSheetAside } from '#/shared/navigation/core/useSheetAside';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { useCurrencyMeta } from '../core/useCurrencyMeta';
import { balanceGapFind, balanceHoldingsJoin, balanceNeedReserve } from './balancePayer';
import { useBalanceHidden } from './useBalanceHidden';
import { useBalanceHoldings } from './useBalanceHoldings';

const DECIMALS_MAX = 8;

type BalanceGapProps = {
  /** What the form takes, as typed; or "more" than the balance holds. */
  amount: string | undefined;
  /** Where the form takes it from. */
  balance: BalanceType;
  /** A second balance that pays along with it. */
  balanceBeside?: BalanceType;
  /** The amount follows a price that moves. */
  isEstimate?: boolean;
  /** The balance falls before the answer to a payment comes. */
  isPending?: boolean;
  /** The balance holds the amount (again): what was wrong for want of money no longer is. */
  onCovered?: () => void;
  ticker: string;
};

/** What another balance could add, and the way to a transfer that comes back to the form. */
function useBalanceGap(props: BalanceGapProps) {
  const { amount, balance, balanceBeside, isEstimate, isPending, onCovered, ticker } = props;
  const navigation = useNavigation();
  const sheetAside = useSheetAside();
  const { data: currency } = useCurrencyMeta(ticker);

  const each = useBalanceHoldings()(ticker);
  const holdings = balanceBeside ? balanceHoldingsJoin(each, balance, balanceBeside) : each;
  const needed = amount === 'more' ? amount : convertDecimal(amount);
  const isCovered = needed !== 'more' && needed?.lte(holdings[balance] ?? 0);
  const coveredTell = useEffectEvent(() => onCovered?.());
  useEffect(() => {
    if (isCovered) coveredTell();
  }, [isCovered]);

  const isMovable =
    currency?.transfers !== null && !(balance === BalanceType.Collateral && currency?.isFiat);
  if (isPending || !isMovable) return undefined;
  const decimals = Math.min(currency?.decimal ?? DECIMALS_MAX, DECIMALS_MAX);
  const hasReserve = isEstimate && !isCovered && needed && needed !== 'more';
  const wanted = hasReserve ? balanceNeedReserve(needed) : needed;
  const gap = balanceGapFind(balance, holdings, wanted, decimals);
  if (!gap) return undefined;
  const { amount: missing, from } = gap;
  const move = () => {
    sheetAside();
    navigation.navigate('Transfer', { amount: missing, from, ticker, to: balance });
  };
  return { ...gap, move };
}

type AlertProps = {
  /** Stands in a column beside others: the bare words. */
  isNarrow?: boolean;
  /** Stands here when no other balance can help; not while a payment is under way. */
  otherwise?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Stands under an amount: where the rest of the money is, and the press that brings it. */
export function BalanceGapAlert({
  isNarrow,
  otherwise,
  style,
  ...props
}: BalanceGapProps & AlertProps) {
  const { maybeHide } = useBalanceHidden();
  const { balance, isPending, ticker } = props;
  const gap = useBalanceGap(props);
  if (!gap) return isPending ? null : otherwise;
  const amountText = (value: string) => maybeHide(formatMoney(value, ticker));
  const held = t(`balance.gap.held.${gap.from}`, { amount: amountText(gap.held) });
  const move = t(`balance.gap.move.${balance}`);
  if (isNarrow) {
    return (
      <Pressable
        accessibilityRole="button"
        onPress={gap.move}
        style={style}
        testID="BalanceGap/move"
      >
        <Text variant="body-xs">{held}</Text>
        <Text color="link" font="InterMedium" variant="body-xs">
          {move}
        </Text>
      </Pressable>
    );
  }
  const Alert = gap.lack ? AlertWarning : AlertAccent;
  return (
    <Alert style={style} testID="BalanceGap">
      {gap.lack && (
        <Alert.Title>
          {t(`balance.gap.short.${balance}`, { amount: amountText(gap.lack) })}
        </Alert.Title>
      )}
      <Alert.Text variant="body-s">{held}</Alert.Text>
      <Alert.ButtonContainer>
        <ButtonSimple
          Button={Alert.Button}
          onPress={gap.move}
          testID="BalanceGap/move"
          text={move}
        />
      </Alert.ButtonContainer>
    </Alert>
  );
}

type FormBalanceGapAlertProps<Values> = Pick<BalanceGapProps, 'balance' | 'ticker'> &
  AlertProps & {
    form: FormHandle<Values>;
    /** The field with the amount. Its error goes once the money has come. */
    name: FormFieldName<Values>;
  };

export function FormBalanceGapAlert<Values>({
  form,
  name,
  ...props
}: FormBalanceGapAlertProps<Values>) {
  const { amount, isPending } = useFormValue(form, ({ isSubmitting, values }) => ({
    amount: values[name as keyof Values] as string,
    isPending: isSubmitting,
  }));
  return (
    <BalanceGapAlert
      {...props}
      amount={amount}
      isPending={isPending}
      onCovered={() => formFieldErrorsClear(form, name)}
    />
  );
}
