/*
 * Lists the user's P2P operations and gives each row its press action. An unconfirmed deposit is
 * read again and finished in a sheet, after which the result screen replaces the current one;
 * other rows open their details. The settings are passed down because the deposit's destination
 * kind is worked out from them.
 */
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BadgeCritical,
  BadgeDefault,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  LoadAbsent,
  ModalClosedError,
  modalPresent,
  Row,
  SPACE,
  Text,
  toastInfoShow,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFromSeconds } from '#/shared/time/date';
import {
  type P2pHistoryItem,
  p2pDepositQuery,
  p2pHistoryQuery,
  p2pHistoryReload,
} from '../core/api/p2pOperations';
import { p2pDepositDestinationKind } from '../core/p2pDestination';
import { P2pHistoryStatus, P2pType } from '../core/p2pEnums';
import type { P2pSettings } from '../core/p2pSettings';
import { p2pResultParams } from '../utils/p2pNavigation';
import { P2pDepositCountdownBadge } from './P2pStepper';
import { P2pDepositConfirmModal } from './p2pTransfer';

/**
 * Keyed by plain string, so a status outside the enum can be looked up and simply finds nothing.
 */
const BADGES = new Map<string, BadgeMember>([
  [P2pHistoryStatus.Canceled, BadgeCritical],
  [P2pHistoryStatus.Partially, BadgeSuccess],
  [P2pHistoryStatus.Pending, BadgeWarning],
  [P2pHistoryStatus.Success, BadgeSuccess],
  [P2pHistoryStatus.Unconfirmed, BadgeDefault],
]);

function P2pHistoryStatusBadge({ status }: { status: string }) {
  const Badge = BADGES.get(status);
  // The translation key is built from the status, so it is used only for statuses in the map. One
  // that isn't there appears as its raw text in the default badge.
  const text = Badge ? t(`p2pExpress.history.status.${status}`) : status;
  return <BadgeSimple Badge={Badge ?? BadgeDefault} size="m" text={text} />;
}

/**
 * Decides both the countdown in the row and the press action, so the two can't disagree about
 * which deposits are still to be paid.
 */
function awaitsReceipt({ method, status }: P2pHistoryItem): boolean {
  return method === P2pType.Deposit && status === P2pHistoryStatus.Unconfirmed;
}

type P2pHistoryRowProps = { item: P2pHistoryItem; onPress?: (item: P2pHistoryItem) => unknown };

function P2pHistoryRow({ item, onPress }: P2pHistoryRowProps) {
  const { maybeHide } = useBalanceHidden();
  const { amount, expiresAt, id, method, status, ticker } = item;
  return (
    <Row onPress={onPress && (() => onPress(item))} testID={`P2pHistory_${id}`}>
      <Row.TextBlock
        subTitle={t(
          method === P2pType.Deposit ? 'p2pExpress.history.deposit' : 'p2pExpress.history.withdraw',
        )}
        title={maybeHide(formatMoney(amount, ticker))}
      />
      <Row.Content>
        {awaitsReceipt(item) && !!expiresAt && (
          <P2pDepositCountdownBadge expiresAt={dateFromSeconds(expiresAt)} size="m" />
        )}
        <P2pHistoryStatusBadge status={status} />
      </Row.Content>
    </Row>
  );
}

/** What a press on a row does: an unpaid deposit is finished right here. */
function useOperationOpen(settings: P2pSettings) {
  const navigation = useNavigation();

  const finish = useAction(
    async ({ id }: P2pHistoryItem) => {
      // The row may be older than the deposit's real state, so the deposit is asked for by its id
      // before a sheet for paying opens.
      const deposit = await queryFetch(p2pDepositQuery(id));
      // A missing status counts as unconfirmed. With undefined the sheet opens; with Success the
      // user gets the notice instead.
      if ((deposit.status ?? P2pHistoryStatus.Unconfirmed) !== P2pHistoryStatus.Unconfirmed) {
        toastInfoShow(t('p2pExpress.history.ended'));
        // The row that was pressed is out of date, so the list is loaded again.
        p2pHistoryReload();
        // Leaves by an error because a plain return would count as done and send onDone to the
        // result screen without params.
        throw new ModalClosedError();
      }
      const destinationKind = p2pDepositDestinationKind(settings, deposit);
      // Waits until the receipt is sent. If the sheet is closed first, this rejects and the result
      // screen isn't opened.
      await modalPresent(P2pDepositConfirmModal, { deposit, destinationKind });
      return p2pResultParams(P2pType.Deposit, deposit, destinationKind);
    },
    { leadsTo: 'P2pResult', onDone: (params) => navigation.replace('P2pResult', params) },
  );

  // Returns a handler for the given row. The row calls it with its item, which finish.run takes as
  // its argument; the navigating handler ignores it and uses the item captured here.
  return (item: P2pHistoryItem) => {
    if (awaitsReceipt(item)) return finish.run;
    const isDeposit = item.method === P2pType.Deposit;
    return () =>
      navigation.navigate(isDeposit ? 'HistoryDepositDetails' : 'HistoryWithdrawDetails', {
        id: item.id,
      });
  };
}

function Operations({ settings }: { settings: P2pSettings }) {
  const { data, error, refetch } = useQuery(p2pHistoryQuery());
  // Stands above the early returns because it calls hooks, which have to run even while there is
  // no list.
  const pressOf = useOperationOpen(settings);

  // Covers both loading and failure: LoadAbsent gets the error, if there is one, and the means to
  // try again.
  if (!data) {
    return (
      <LoadAbsent height={72} query={{ error, refetch }} title={t('p2pExpress.history.failed')} />
    );
  }
  if (data.length === 0) return <Text color="textHint">{t('p2pExpress.history.empty')}</Text>;
  return (
    <View>
      {data.map((item) => (
        <P2pHistoryRow item={item} key={item.id} onPress={pressOf(item)} />
      ))}
    </View>
  );
}

/**
 * The heading stays in place while the list below it loads, fails or turns out empty.
 */
export function P2pHistory({ settings }: { settings: P2pSettings }) {
  return (
    <View style={{ gap: SPACE.s, paddingTop: SPACE.m }}>
      <Text.Heading variant="h3">{t('p2pExpress.history.title')}</Text.Heading>
      <Operations settings={settings} />
    </View>
  );
}
