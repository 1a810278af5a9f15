/*
 * Shows where to send a cryptocurrency: first a choice of network, then the address with its QR
 * code, memo, minimum, fee and the current balance. The chosen network code is state of
 * `DepositCrypto`; until it names a network of the currency, the list of networks is shown. After
 * that `Destination` loads the address for the account, network and ticker together, and holds it
 * back until the fees are there too. `AddressCard` then draws the address and can request a new
 * one for the same owner.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Copy from 'lucide-react-native/icons/copy';
import { useState } from 'react';
import { feesFigure, feesFormatFee } from '#/features/fees/core/fees';
import { feesEntryFind, feesListQuery } from '#/features/fees/core/feesList';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type CurrencyNetwork, networkMemoLacks } from '#/shared/currency/core/currencyMeta';
import {
  AlertWarning,
  ButtonIcon,
  ButtonPlainLink,
  ButtonPlainPrimary,
  ButtonSimple,
  clipboardWrite,
  Icon,
  Loader,
  LoadFailed,
  QRCode,
  Row,
  RowSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type DepositAddress,
  type DepositAddressOwner,
  depositAddressCreateMutation,
  depositAddressQuery,
} from '../core/api/depositAddresses';
import type { UsableAsset } from './fundsGates';
import {
  AssetHeading,
  NetworkField,
  NetworkList,
  NetworkPausedAlert,
  networkPreselect,
} from './networkChoice';

/** Shown whole, so that the user can compare it with what their wallet has pasted. */
function CopyRow({ part, text }: { part: 'address' | 'memo'; text: string }) {
  // `part` selects the texts and the test IDs together, so a further part would need its own
  // `label` and `copy` texts under `deposit.crypto`.
  return (
    <Row>
      <Row.TextBlock>
        <Text color="textHint" variant="body-s">
          {t(`deposit.crypto.${part}.label`)}
        </Text>
        <Text color="textHead" font="InterMedium" style={styles.whole} testID={`Deposit/${part}`}>
          {text}
        </Text>
      </Row.TextBlock>
      <ButtonIcon
        accessibilityLabel={t(`deposit.crypto.${part}.copy`)}
        Button={ButtonPlainPrimary}
        Icon={Copy}
        onPress={() => clipboardWrite(text)}
        testID={`Deposit/${part}Copy`}
      />
    </Row>
  );
}

/**
 * The button for a new address appears only while `newAddressesLeft` converts to a number above 0.
 * A 2 shows it; a 0 or a missing value hides it, since `Number(undefined)` is NaN and any
 * comparison with NaN is false.
 */
function AddressCard({ issued, owner }: { issued: DepositAddress; owner: DepositAddressOwner }) {
  const renew = useAction(
    async () => {
      // Awaited before the toast, so that a request that throws doesn't announce a new address.
      await mutationExecute(depositAddressCreateMutation(), owner);
      toastSuccessShow(t('deposit.crypto.renew.done'));
    },
    {
      whereToLook: t('deposit.crypto.renew.whereToLook'),
    },
  );
  return (
    <Row.Container>
      <QRCode accessibilityLabel={t('deposit.crypto.qr')} data={issued.address} style={styles.qr} />
      <CopyRow part="address" text={issued.address} />
      {issued.memo && <CopyRow part="memo" text={issued.memo} />}
      {Number(issued.newAddressesLeft) > 0 && (
        <ButtonSimple
          Button={ButtonPlainLink}
          loading={renew.isPending}
          onPress={() => renew.run()}
          size="s"
          style={styles.renew}
          testID="Deposit/renew"
          text={t('deposit.crypto.renew.action')}
        />
      )}
    </Row.Container>
  );
}

/**
 * Both props have to describe the same network: `owner.network` is the code by which the address
 * is requested, `network` supplies the name, the memo rules and the confirmations shown beside it.
 */
type DestinationProps = { network: CurrencyNetwork; owner: DepositAddressOwner };

/** No address is shown without its minimum: a smaller deposit isn't credited. */
function Destination({ network, owner }: DestinationProps) {
  const { maybeHide } = useBalanceHidden();
  const address = useQueryCurrent(depositAddressQuery(owner));
  const fees = useQuery(feesListQuery());
  // Takes no part in the loading and failure checks below. While the balance is missing its row
  // shows `FORMAT_MISSING`, and the address can be used all the same.
  const main = useQueryRealtime(balanceMainQuery()).data;
  const { ticker } = owner;

  // The network may have closed since the currencies were read.
  const retry = () =>
    Promise.all([address.refetch(), fees.refetch(), queryInvalidate(currencyListQuery())]);
  // An error of the address query ends here even if older data is at hand, whereas a fees error
  // counts only when there are no fees to fall back on.
  if (address.isError || (fees.isError && !fees.data)) {
    return <LoadFailed onRetry={retry} style={styles.state} title={t('deposit.crypto.failed')} />;
  }
  if (!address.data || !fees.data) return <Loader size={32} style={styles.state} />;
  const { memo } = address.data;
  // Has to come before the address is drawn: where the network's memo is lacking, the user gets a
  // retry and no address that could be copied without it.
  if (networkMemoLacks(network, memo)) {
    return (
      <LoadFailed
        onRetry={retry}
        style={styles.state}
        text={t('deposit.crypto.memo.lacksText', { network: network.name })}
        title={t('deposit.crypto.memo.lacks')}
      />
    );
  }

  // An exchange may tell neither the memo nor whether the network has any.
  const isMemoUnknown = memo === undefined && network.memo.exists;
  // A memo gives 'warning'. An `undefined` memo on a network that has memos gives 'unknown'.
  // Otherwise the result is falsy and no alert appears, which includes a `null` memo. The value is
  // also the end of the text's key, as in `deposit.crypto.memo.unknown`.
  const memoNote = memo ? 'warning' : isMemoUnknown && 'unknown';
  const entry = feesEntryFind(fees.data, ticker, owner.network, network.name);
  // The row of the minimum is left out in one case only: there is a deposit limit, but
  // `feesFigure` yields nothing for its `minAmount`. Without an entry or without a limit the row
  // is drawn regardless.
  const minimum = feesFigure(entry?.depositLimit?.minAmount);
  // Formats the balance row. Once the balance has loaded, a ticker that it doesn't contain counts
  // as '0', which is different from a balance that isn't known yet.
  const amountText = (amount: string) => formatMoney(amount, ticker);
  return (
    <>
      {memoNote && (
        <AlertWarning testID="Deposit/memoWarning">
          <AlertWarning.Text>{t(`deposit.crypto.memo.${memoNote}`)}</AlertWarning.Text>
        </AlertWarning>
      )}
      <AddressCard issued={address.data} owner={owner} />
      <Text variant="body-s">{t('deposit.crypto.warning', { network: network.name, ticker })}</Text>
      <Row.Container>
        {(minimum || !entry?.depositLimit) && (
          <RowSimple text={formatMoney(minimum, ticker)} title={t('deposit.crypto.minimum')} />
        )}
        {entry && (
          <RowSimple
            text={feesFormatFee(entry.depositFee, true, ticker, t)}
            title={t('fees.asset.fee')}
          />
        )}
        {network.confirmations != null && (
          <RowSimple
            text={t('funds.network.confirmations', { count: network.confirmations })}
            title={t('deposit.crypto.arrival')}
          />
        )}
        <RowSimple
          testID="Deposit/balance"
          text={main ? maybeHide(amountText(main[ticker]?.amount ?? '0')) : FORMAT_MISSING}
          title={t('deposit.crypto.balance')}
        />
      </Row.Container>
    </>
  );
}

/** Where to send a cryptocurrency; `wanted` is the network that a link has named. */
export function DepositCrypto({ currency, user, wanted }: UsableAsset & { wanted?: string }) {
  const navigation = useNavigation();
  // `networkPreselect` decides only the first value. While this component stays mounted, a new
  // `currency` or `wanted` doesn't reset the code.
  const [code, setCode] = useState(networkPreselect(currency, wanted));
  const { ticker } = currency;
  // A code that isn't among the currency's networks leaves this undefined, and the list is shown
  // as if nothing had been chosen.
  const network = currency.networks?.[code ?? ''];
  // Shared by the field and the list, so a pick in either sets the same code. `as const` keeps
  // `operation` the literal 'deposit' instead of widening it to a string.
  const choice = { currency, onSelect: setCode, operation: 'deposit', value: code } as const;

  // The `key` of `Destination` joins the account and the network code, so a change of either
  // mounts it anew and nothing kept for the old address, such as a pending renewal, carries over.
  // On a network that isn't depositable it isn't mounted at all, so no address is requested there.
  return (
    <Screen testID="Deposit">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <AssetHeading currency={currency} title={t('deposit.heading', { ticker })} />
        {code && network ? (
          <>
            <NetworkField {...choice} />
            {network.isDepositable ? (
              <Destination
                key={`${user.externalId}/${code}`}
                network={network}
                owner={{ account: user.externalId, network: code, ticker }}
              />
            ) : (
              <NetworkPausedAlert ticker={ticker} type="deposit" />
            )}
          </>
        ) : (
          <>
            <Text>{t('funds.network.hint.deposit')}</Text>
            <Row.Container>
              <NetworkList {...choice} />
            </Row.Container>
          </>
        )}
        <Row.Container>
          <Row
            onPress={() => navigation.navigate('DepositAddressManagement', { network: code })}
            testID="Deposit/addresses"
          >
            <Row.TextBlock title={t('deposit.crypto.earlier')} />
            <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
          </Row>
        </Row.Container>
      </Screen.Content>
    </Screen>
  );
}

/**
 * `state` serves the loader and both failures, so one replaces the other with the same margins.
 */
const styles = Styles.create({
  qr: { alignSelf: 'center', marginBottom: SPACE.xs, marginTop: SPACE.l },
  renew: { alignSelf: 'center', marginVertical: SPACE.s },
  state: { alignSelf: 'center', marginVertical: 96 },
  // To a browser, some addresses are several words: a double click would mark only one.
  whole: { userSelect: 'all' },
});
