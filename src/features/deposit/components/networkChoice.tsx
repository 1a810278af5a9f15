// Choosing the network on which a currency comes or goes.
import { View } from 'react-native';
import type { AssetOperation } from '#/features/balance/components/restricted/restrictedAsset';
import { feesFormatFee } from '#/features/fees/core/fees';
import { feesEntryFind, feesListQuery } from '#/features/fees/core/feesList';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { CurrencyMeta, CurrencyNetwork } from '#/shared/currency/core/currencyMeta';
import {
  AlertWarning,
  BadgeNeutral,
  BadgeSimple,
  ButtonSimple,
  CurrencyIcon,
  FieldDropList,
  Modal,
  type ModalProps,
  modalLazy,
  modalPresent,
  Row,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The import sits inside a function, so the module is loaded when that function is called and not
 * together with this one. The named export is picked out of the loaded module.
 */
const SubscribeModal = modalLazy(() =>
  import('#/features/balance/components/restricted/SubscribeModal').then((m) => m.SubscribeModal),
);

type NetworkChoice = { currency: CurrencyMeta; operation: AssetOperation; value?: string };

type NetworkChooser = NetworkChoice & { onSelect: (code: string) => void };

/** The network that a link names, or the only one. Among several, the choice is the user's. */
export function networkPreselect({ networks = {} }: CurrencyMeta, wanted: string | undefined) {
  const codes = Object.keys(networks);
  // Codes are matched in upper case, so "trx" finds TRX. A named network that isn't there gives
  // undefined even if the currency has a single other one: falling back to it could put the user
  // on a network that the link didn't mean.
  if (wanted) return codes.find((code) => code === wanted.toUpperCase());
  // No networks at all also give undefined, as the length is then 0.
  return codes.length === 1 ? codes[0] : undefined;
}

export function AssetHeading({ currency, title }: { currency: CurrencyMeta; title: string }) {
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m }}>
      <CurrencyIcon size={32} url={currency.image} />
      <Text.Heading style={{ flex: 1 }}>{title}</Text.Heading>
    </View>
  );
}

/**
 * Draws the rows without a frame of its own, so it can stand in the modal below or elsewhere. It
 * keeps no selection: the caller passes the value and learns of a press by the network's code.
 */
export function NetworkList({ currency, onSelect, operation, value }: NetworkChooser) {
  const fees = useQuery(feesListQuery()).data;
  const { networks = {}, ticker } = currency;

  // A deposit is described by its confirmations and a withdrawal by its fee. Where the number is
  // absent or the fees haven't loaded, the row has no such text but can still be pressed.
  const termsOf = (code: string, { confirmations, name }: CurrencyNetwork) => {
    if (operation === 'deposit') {
      return confirmations && t('funds.network.confirmations', { count: confirmations });
    }
    const fee = feesEntryFind(fees, ticker, code, name)?.withdrawFee;
    return fee && t('funds.network.fee', { fee: feesFormatFee(fee, true, ticker, t) });
  };
  return Object.entries(networks).map(([code, network]) => {
    // Each direction has its own switch, so a network may be paused for withdrawals and open for
    // deposits. A paused one gets a badge and stays selectable, which leaves the caller to deal
    // with the choice.
    const isOpen = operation === 'deposit' ? network.isDepositable : network.isWithdrawal;
    return (
      <Row
        isSelected={code === value}
        key={code}
        onPress={() => onSelect(code)}
        testID={`Network/${code}`}
      >
        <Row.TextBlock subTitle={termsOf(code, network)} title={network.name} />
        {!isOpen && <BadgeSimple Badge={BadgeNeutral} text={t('funds.network.paused')} />}
      </Row>
    );
  });
}

/**
 * A press resolves the modal with the network's code. The payload carries the current value along,
 * so the list marks the earlier choice when the modal is opened again.
 */
function NetworkModal({ onReject, onResolve, payload }: ModalProps<NetworkChoice, string>) {
  // The networks of a fiat currency are presented as methods, with other titles and without the
  // hint about networks.
  const { isFiat } = payload.currency;
  return (
    <Modal onClose={onReject} testID="NetworkModal">
      <Modal.Content>
        <Modal.Title>{t(isFiat ? 'funds.method.choose' : 'funds.network.choose')}</Modal.Title>
        {!isFiat && (
          <Modal.Text style={{ marginBottom: SPACE.s }}>
            {t(`funds.network.hint.${payload.operation}`)}
          </Modal.Text>
        )}
        <View role="radiogroup">
          <NetworkList {...payload} onSelect={onResolve} />
        </View>
      </Modal.Content>
    </Modal>
  );
}

/**
 * The choice leaves out the error and the callback, so the modal gets plain data, and the code it
 * resolves with goes to onSelect. The field shows the network's name, not its code, and falls back
 * to the placeholder when no network matches.
 */
export function NetworkField({ error, onSelect, ...choice }: NetworkChooser & { error?: string }) {
  const { isFiat } = choice.currency;
  return (
    <FieldDropList
      error={error}
      label={t(isFiat ? 'funds.method.label' : 'funds.network.label')}
      onPress={() => modalPresent(NetworkModal, choice).then(onSelect)}
      placeholder={t(isFiat ? 'funds.method.choose' : 'funds.network.choose')}
      size="l"
      testID="NetworkField"
      value={choice.currency.networks?.[choice.value ?? '']?.name}
      willNeverError={choice.operation === 'deposit'}
    />
  );
}

/** Says that the chosen network is closed, and offers a notice for when it opens. */
export function NetworkPausedAlert({ ticker, type }: { ticker: string; type: AssetOperation }) {
  // Doesn't check whether the network is closed; the caller decides when to show this. The
  // operation picks the text and goes on to the subscription, so that the notice concerns the same
  // direction.
  return (
    <AlertWarning testID="NetworkPausedAlert">
      <AlertWarning.Text>{t(`funds.network.pausedAlert.${type}`, { ticker })}</AlertWarning.Text>
      <AlertWarning.ButtonContainer>
        <ButtonSimple
          Button={AlertWarning.Button}
          onPress={() => modalPresent(SubscribeModal, { ticker, type })}
          testID="Subscribe"
          text={t('funds.network.subscribe')}
        />
      </AlertWarning.ButtonContainer>
    </AlertWarning>
  );
}
