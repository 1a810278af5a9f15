/*
 * Shows one transfer in full. The id from the route goes into a query, the frame hands the loaded
 * transfer to its child function, and the content lays out the currency, the amount and a table of
 * the remaining fields. The pieces inside the frame get the transfer as a prop and don't ask for
 * it themselves; only the currency's metadata is looked up apart, by ticker.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { HistoryRowCopy, Row, RowSimple } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  HistoryDetailsAmountSection,
  HistoryDetailsCurrencySection,
} from '../components/historyDetailsRows';
import { type HistoryTransfer, historyTransferQuery } from './core/historyTransfers';

type TableProps = { transfer: HistoryTransfer; style?: StyleProp<ViewStyle> };

function HistoryTransferDetailsTable({ style, transfer }: TableProps) {
  // The direction becomes part of a translation key: 'main_to_spot' reads the text
  // 'history.transfer.main_to_spot'.
  const { date, direction, id } = transfer;
  return (
    <Row.Container style={style}>
      <RowSimple text={dateFormatSeconds(date)} title={t('history.createDate')} />
      <HistoryRowCopy text={id} title={t('history.txid')} />
      <RowSimple
        testID="HistoryDirection"
        text={t(`history.transfer.${direction}`)}
        title={t('history.direction')}
      />
    </Row.Container>
  );
}

/**
 * A component of its own because useCurrencyMeta is a hook and needs the ticker, which is known
 * only once the frame has the transfer.
 */
function HistoryTransferDetailsContent({ transfer }: { transfer: HistoryTransfer }) {
  const { amount, ticker } = transfer;
  return (
    <>
      <HistoryDetailsCurrencySection currency={useCurrencyMeta(ticker).data} />
      <HistoryDetailsAmountSection
        amount={formatMoney(amount, ticker)}
        title={t('history.transferDetails.amount')}
      />
      <HistoryTransferDetailsTable transfer={transfer} />
    </>
  );
}

export function HistoryTransferDetailsScreen() {
  const { name, params } = useRoute<'HistoryTransferDetails'>();
  return (
    <HistoryDetailsFrame
      name={name}
      query={historyTransferQuery(params.id)}
      supportType={SupportTransactionType.Transfer}
      texts="transfer"
    >
      {(transfer) => <HistoryTransferDetailsContent transfer={transfer} />}
    </HistoryDetailsFrame>
  );
}
