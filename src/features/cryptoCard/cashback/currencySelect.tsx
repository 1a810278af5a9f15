/*
 * Shows the currency in which an account's cashback is paid and lets the user pick another in a
 * modal. Pressing the row passes the account id and the current ticker to the modal, which copies
 * the ticker into local state; the options change only that copy. Confirming sends a patch if the
 * choice differs and reports the outcome either way. The row gets nothing back from the modal and
 * shows whatever ticker its parent passes next.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ChoiceRow,
  CurrencyIcon,
  Icon,
  LoadAbsent,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Pressable,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import {
  cryptoCardCashbackCurrencyListQuery,
  cryptoCardCashbackCurrencyPatchMutation,
} from '../core/api/cryptoCardCashback';
import {
  cryptoCardCaptureCashbackUpdate,
  cryptoCardCaptureOutcome,
} from '../core/cryptoCardCapture';

/** `value` is the ticker that the account's cashback is paid in now. */
type Current = { accountId: string; value: string };

/**
 * The label is the currency's name, or the ticker while the name is not known, or a placeholder if
 * there is no ticker. `void` marks that the modal's result is deliberately not used.
 */
export function CryptoCardCashbackCurrencySelect(current: Current) {
  const { data: currency } = useCurrencyMeta(current.value);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => void modalPresent(CryptoCardCurrencySelectModal, current)}
      style={styles.select}
      testID="CashbackCurrency"
    >
      <CurrencyIcon size={32} url={currency?.image} />
      <View style={styles.fill}>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {currency?.name ?? (current.value || FORMAT_MISSING)}
        </Text>
        <Text variant="body-s">{t('cryptoCard.cashbackSettings.currency.title')}</Text>
      </View>
      <Icon color="textHead" Icon={ChevronRight} size={18} />
    </Pressable>
  );
}

function CryptoCardCurrencySelectModal({
  onReject,
  onResolve,
  payload: { accountId, value },
}: ModalProps<Current>) {
  // The currencies on offer are asked for per account.
  const list = useQuery(cryptoCardCashbackCurrencyListQuery({ accountId }));
  // Starts at the current ticker, so that option is marked at first, and confirming without a
  // press changes nothing. A ticker that the list lacks leaves every option unmarked.
  const [currency, setCurrency] = useState(value);

  const save = () => {
    // Compares the final choice with the start, not the number of presses: going from BTC to ETH
    // and back to BTC counts as unchanged.
    const currencyUpdated = currency !== value;
    // An unchanged choice sends no request, but an already resolved promise takes its place, so
    // the report and the closing of the modal follow the same path in both cases.
    const request: Promise<unknown> = currencyUpdated
      ? mutationExecute(cryptoCardCashbackCurrencyPatchMutation(), { accountId, currency })
      : Promise.resolve();
    // The category fields are null and false because only the currency can change here.
    return cryptoCardCaptureOutcome(request, ({ error }) => {
      cryptoCardCaptureCashbackUpdate({
        categories: null,
        categoriesUpdated: false,
        currency,
        currencyUpdated,
        error,
      });
      if (error) onReject();
    });
  };

  return (
    <ModalConfirm
      action={{
        onDone: () => onResolve(),
        whereToLook: t('cryptoCard.cashbackSettings.whereToLook'),
      }}
      confirmText={t('global.action.save')}
      onClose={onReject}
      onConfirm={save}
      testID="CryptoCardCurrencySelectModal"
    >
      <Modal.Title>{t('cryptoCard.cashbackSettings.currency.title')}</Modal.Title>
      <Modal.Text>{t('cryptoCard.cashbackSettings.currency.text')}</Modal.Text>
      <View role="radiogroup" style={{ gap: SPACE.s, marginTop: SPACE.m }}>
        {!list.data && (
          <LoadAbsent
            height={128}
            query={list}
            title={t('cryptoCard.cashbackSettings.currency.failed')}
          />
        )}
        {list.data?.map(({ currency: ticker }) => (
          <Option
            key={ticker}
            isChosen={ticker === currency}
            onPress={() => setCurrency(ticker)}
            ticker={ticker}
          />
        ))}
      </View>
    </ModalConfirm>
  );
}

/**
 * A component of its own because each ticker needs its own `useCurrencyMeta` call, and hooks
 * cannot be called in a loop over a list whose length may change. The ticker is the title, so a
 * row is readable before its name and icon arrive.
 */
function Option({
  isChosen,
  onPress,
  ticker,
}: {
  isChosen: boolean;
  onPress: () => void;
  ticker: string;
}) {
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <ChoiceRow isSelected={isChosen} onPress={onPress} testID={`CashbackCurrency/${ticker}`}>
      <CurrencyIcon size={32} url={currency?.image} />
      <Row.TextBlock subTitle={currency?.name} title={ticker} />
    </ChoiceRow>
  );
}

const styles = Styles.create({
  select: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 },
  fill: { flex: 1 },
});
