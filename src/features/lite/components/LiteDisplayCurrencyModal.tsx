/*
 * Lets the user pick the currency in which the lite app shows amounts. The currency list is
 * narrowed to those on offer and sorted, and each becomes a row with the current choice marked. A
 * press writes the ticker to the lite store and then resolves the modal, while closing it rejects
 * and leaves the store untouched.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { liteStoreActions } from '#/shared/appMode/liteStore';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  ChoiceRow,
  CurrencyIcon,
  Modal,
  type ModalProps,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useLiteDisplayCurrency } from '../core/useLiteDisplayCurrency';

/**
 * `onPress` receives the ticker, so one handler serves all the rows.
 */
type LiteDisplayCurrencyCellProps = {
  currency: CurrencyMeta;
  isSelected: boolean;
  onPress: (ticker: string) => void;
};

function LiteDisplayCurrencyCell(props: LiteDisplayCurrencyCellProps) {
  const { currency, isSelected, onPress } = props;
  return (
    <ChoiceRow
      isSelected={isSelected}
      onPress={() => onPress(currency.ticker)}
      testID={currency.ticker}
    >
      <CurrencyIcon url={currency.image} />
      <View style={{ flex: 1 }}>
        <Text color="textHead" numberOfLines={1} variant="body">
          {currency.ticker}
        </Text>
        <Text numberOfLines={1} variant="body-xs">
          {currency.name}
        </Text>
      </View>
    </ChoiceRow>
  );
}

/** The stable coin, bitcoin and every traditional currency. */
function isOffered({ isFiat, ticker }: CurrencyMeta): boolean {
  return isFiat || ticker === CURRENCY_STABLE || ticker === CURRENCY_BTC;
}

export function LiteDisplayCurrencyModal({ onReject, onResolve }: ModalProps) {
  const selected = useLiteDisplayCurrency();
  const { data: currencies } = useQuery(currencyListQuery());
  // Until the list has loaded this is empty and the modal shows just its title. Subtracting the
  // flags puts coins first: a coin against a traditional currency gives 0 - 1 = -1. Equal flags
  // give 0, and as the sort is stable, each group keeps the order of the list.
  const offered = Object.values(currencies?.data ?? {})
    .filter(isOffered)
    .sort((a, b) => Number(a.isFiat) - Number(b.isFiat));
  // The store is written before the modal resolves, so the new choice is set by the time the
  // opener hears of it.
  const choose = (ticker: string) => {
    liteStoreActions().setDisplayCurrency(ticker);
    onResolve();
  };
  return (
    <Modal onClose={onReject} testID="LiteDisplayCurrencyModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('lite.displayCurrency.title')}</Modal.Title>
        {offered.map((currency) => (
          <LiteDisplayCurrencyCell
            currency={currency}
            isSelected={currency.ticker === selected}
            key={currency.ticker}
            onPress={choose}
          />
        ))}
      </Modal.Content>
    </Modal>
  );
}
