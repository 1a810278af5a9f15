/*
 * Lets the user pick a currency in a modal and then a way to receive it. The modal keeps the
 * ticker, and the kind of currency decides which list stands below the selector: fiat methods from
 * the deposit settings, or an on-chain deposit and a purchase for crypto. Both lists follow the
 * same order on a press: they report the choice, resolve the modal and then navigate.
 */
import CreditCard from 'lucide-react-native/icons/credit-card';
import QrCode from 'lucide-react-native/icons/qr-code';
import { useState } from 'react';
import { View } from 'react-native';
import { CurrencySelect } from '#/features/balance/components/transfer/transferControls';
import { useBuyCryptoSettings } from '#/features/buyCrypto/core/api/buyCryptoSettings';
import { buyCryptoSettingsHasCrypto } from '#/features/buyCrypto/core/buyCryptoSettings';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { Modal, type ModalProps, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  LiteCaptureReceiveMethod,
  liteCaptureReceiveMethodClick,
} from '../../utils/liteReceiveCapture';
import { useDepositNavigation } from '../../utils/useDepositNavigation';
import { DepositMethodRows, DepositMethodsLoad, LiteMethodSelectRow } from './DepositMethodRows';

type LiteDeposit = { fromCryptoCard?: boolean; ticker?: string };
/**
 * A list always gets a ticker: joining the optional one with a required one makes it required, so
 * the modal has to settle on a currency first.
 */
type MethodListProps = LiteDeposit & { onResolve: () => void; ticker: string };

/** Asks for a currency and the way in which it comes. */
export function LiteDepositModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<LiteDeposit | undefined>) {
  // The payload gives just the starting currency, with the stable one as the fallback. From then
  // on the selector owns the value, and a later change of the payload doesn't alter it.
  const [ticker, setTicker] = useState(payload?.ticker ?? CURRENCY_STABLE);
  // Until the currency's data is there, isFiat is undefined and the crypto list is drawn. Going
  // from fiat to crypto or back changes the component type, so React unmounts one list and mounts
  // the other; between two currencies of one kind the list stays and gets a new ticker.
  const MethodList = useCurrencyMeta(ticker).data?.isFiat
    ? LiteDepositMethodListFiat
    : LiteDepositMethodListCrypto;
  return (
    <Modal onClose={onReject} testID="LiteDepositModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Modal.Title>{t('liteDepositModal.title')}</Modal.Title>
        <LiteCurrencySelect onTickerChange={setTicker} ticker={ticker} />
        <View>
          <MethodList
            fromCryptoCard={payload?.fromCryptoCard}
            onResolve={onResolve}
            ticker={ticker}
          />
        </View>
      </Modal.Content>
    </Modal>
  );
}

function LiteCurrencySelect(props: { onTickerChange: (ticker: string) => void; ticker: string }) {
  return (
    <CurrencySelect
      label={t('liteDepositModal.currency')}
      onSelect={props.onTickerChange}
      ticker={props.ticker}
    />
  );
}

function LiteDepositMethodListFiat({ fromCryptoCard, onResolve, ticker }: MethodListProps) {
  return (
    <DepositMethodsLoad ticker={ticker}>
      {(methods, settings) => (
        <DepositMethodRows
          fromCryptoCard={fromCryptoCard}
          methods={methods}
          onChosen={(method) => {
            // DepositMethodRows calls this before it navigates, so the choice is captured and the
            // modal resolved before the method's screen opens.
            liteCaptureReceiveMethodClick({ method, ticker });
            onResolve();
          }}
          settings={settings}
          ticker={ticker}
        />
      )}
    </DepositMethodsLoad>
  );
}

function LiteDepositMethodListCrypto({ onResolve, ticker }: MethodListProps) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const deposit = useDepositNavigation();
  const settings = useBuyCryptoSettings().data;
  // Buying needs the feature to be visible and the loaded settings to list this currency. While
  // the settings are absent the value is falsy, and the on-chain row stands alone.
  const canBuy =
    featureIsVisible(features.cryptoBuy) &&
    settings &&
    buyCryptoSettingsHasCrypto(settings, ticker);

  // The modal is resolved before either navigation starts. Both rows share this function so that
  // neither can skip the capture or the closing step.
  const choose = (method: LiteCaptureReceiveMethod) => {
    liteCaptureReceiveMethodClick({ method, ticker });
    onResolve();
    // An on-chain deposit is left to the handler of useDepositNavigation. A purchase goes to
    // Convert with the chosen currency as the one to receive.
    if (method === LiteCaptureReceiveMethod.Onchain) deposit.handlePress(ticker);
    else navigation.navigate('Convert', { to: ticker, type: ConvertType.Buy });
  };
  return (
    <>
      <LiteMethodSelectRow
        Icon={QrCode}
        onPress={() => choose(LiteCaptureReceiveMethod.Onchain)}
        testID="Onchain"
        text={t('liteDepositModal.onchain.text', { ticker })}
        title={t('liteDepositModal.onchain.title')}
      />
      {canBuy && (
        <LiteMethodSelectRow
          Icon={CreditCard}
          onPress={() => choose(LiteCaptureReceiveMethod.BuyCrypto)}
          testID="BuyCrypto"
          text={t('liteDepositModal.buy.text')}
          title={t('liteDepositModal.buy.title', { ticker })}
        />
      )}
    </>
  );
}
