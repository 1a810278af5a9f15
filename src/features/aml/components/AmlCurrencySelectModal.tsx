/*
 * Lets the user pick the currency of an AML check from a fetched list, and draws the icon of such
 * a currency. A pressed row resolves the modal with the whole `AmlCurrency`, and closing the modal
 * rejects it. The icon is exported because other AML components show it too.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  LoadFailed,
  type ModalProps,
  ModalScreen,
  Row,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type AmlCurrency, amlCurrencyTicker } from '../core/amlCheck';
import { amlCurrencyListQuery } from '../core/api/amlChecks';

export function AmlCurrencyIcon({ size, value }: { size?: number; value: string | undefined }) {
  // Metadata is looked up by ticker alone: "USDT_TRC20" is looked up as "USDT", so the networks of
  // one currency share an icon. Without a value the ticker is not extracted, which would otherwise
  // fail on `undefined`.
  const { data: meta } = useCurrencyMeta(value && amlCurrencyTicker(value));
  return <CurrencyIcon recyclingKey={value} size={size} url={meta?.image} />;
}

type AmlCurrencyCellProps = {
  currency: AmlCurrency;
  onPress: (currency: AmlCurrency) => void;
  style?: StyleProp<ViewStyle>;
};

function AmlCurrencyCell({ currency, onPress, style }: AmlCurrencyCellProps) {
  const styles = useStyles(sheet);
  return (
    <Row
      onPress={() => onPress(currency)}
      style={[styles.cell, style]}
      testID={`AmlCurrencySelectModalItem-${currency.value}`}
    >
      <AmlCurrencyIcon size={32} value={currency.value} />
      <Text color="textHead">{currency.label}</Text>
    </Row>
  );
}

export function AmlCurrencySelectModal({
  onReject,
  onResolve,
}: ModalProps<undefined, AmlCurrency>) {
  const { data, isError, refetch } = useQuery(amlCurrencyListQuery());
  // An empty list counts as a failure and offers a retry, since there would be nothing to pick.
  // `isError` matters only while there is no data, so a failed refetch leaves a loaded list on
  // screen. During the first load the list component gets `undefined`.
  return (
    <ModalScreen onClose={onReject} testID="AmlCurrencySelectModal">
      <ModalScreen.ContentView style={{ gap: SPACE.s }}>
        <ModalScreen.Title>{t('aml.currencySelect.title')}</ModalScreen.Title>
        {(data ? data.length === 0 : isError) ? (
          <LoadFailed onRetry={refetch} title={t('aml.currencySelect.failed')} />
        ) : (
          <ModalScreen.List
            data={data}
            keyExtractor={({ value }) => value}
            renderItem={({ item }) => <AmlCurrencyCell currency={item} onPress={onResolve} />}
            toBottom
          />
        )}
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

const sheet = Styles.create(({ theme }) => ({
  cell: {
    borderBottomColor: theme.color.bgLayer2,
    borderBottomWidth: 1,
    justifyContent: 'flex-start',
    paddingVertical: SPACE.m,
  },
}));
