/*
 * Shows the currencies that pay for the card on two screens: one explains their order and leads to
 * editing, the other lets the user pick one to deposit. Both put the same list inside the gate and
 * differ in whether they pass `onSelect`.
 */
import { ButtonSimple, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { CryptoCardCurrencyCell } from './currencyCells';
import { useCryptoCardCurrencyListActive } from './useCryptoCardCurrencies';

/** The currencies that pay; numbered in their order unless they are to be chosen from. */
function ActiveCurrencies({ onSelect }: { onSelect?: (ticker: string) => void }) {
  // Reads the current account and takes no currency, so a currency from the route matters only
  // through the gate around this list.
  const query = useCryptoCardCurrencyListActive();
  // Covers loading and failure alike; an empty list is data and gets past this.
  if (!query.data) {
    return (
      <CryptoCardPageWaiting failed={t('cryptoCard.currencySettings.failed')} queries={[query]} />
    );
  }
  // `onSelect` switches two things at once. Without it, rows are numbered from 1 and cannot be
  // pressed; with it, `leading` is false, which draws nothing, and each row passes on its own
  // ticker.
  return (
    <CryptoCardSettingsGroup>
      {query.data.map((asset, index) => (
        <CryptoCardCurrencyCell
          asset={asset}
          key={asset}
          leading={!onSelect && <Text style={{ minWidth: 10 }}>{index + 1}</Text>}
          onPress={onSelect && (() => onSelect(asset))}
        />
      ))}
    </CryptoCardSettingsGroup>
  );
}

export function CryptoCardCurrencySettingsScreen() {
  const navigation = useNavigation();
  // The parameters are absent when the screen is opened without any, hence the `?.` below.
  const { params } = useRoute<'CryptoCardCurrencySettings'>();
  return (
    <CryptoCardGate currency={params?.currency}>
      {() => (
        <CryptoCardPage
          buttons={
            <ButtonSimple
              onPress={() => navigation.navigate('CryptoCardCurrencyEdit')}
              testID="Edit"
              text={t('cryptoCard.currencySettings.edit')}
            />
          }
          text={t('cryptoCard.currencySettings.text')}
          title={t('cryptoCard.currencySettings.title')}
        >
          <ActiveCurrencies />
          <Text variant="body-s">{t('cryptoCard.currencySettings.note')}</Text>
        </CryptoCardPage>
      )}
    </CryptoCardGate>
  );
}

/**
 * The chosen ticker goes to the `Deposit` route, which lies outside the card's own group.
 */
export function CryptoCardDepositCryptoScreen() {
  const navigation = useNavigation();
  return (
    <CryptoCardGate>
      {() => (
        <CryptoCardPage
          text={t('cryptoCard.depositCrypto.text')}
          title={t('cryptoCard.depositCrypto.title')}
        >
          <ActiveCurrencies onSelect={(ticker) => navigation.navigate('Deposit', { ticker })} />
        </CryptoCardPage>
      )}
    </CryptoCardGate>
  );
}
