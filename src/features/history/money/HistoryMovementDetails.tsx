// What the lists and details of deposits and withdrawals share.

import Info from 'lucide-react-native/icons/info';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  type Color,
  HistoryRowCopy,
  Pressable,
  Row,
  RowSimple,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t, translationExists } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryMainCell } from '../components/HistoryMainCell';
import {
  HistoryDetailsAmountSection,
  HistoryDetailsCurrencySection,
  HistoryDetailsDateRow,
} from '../components/historyDetailsRows';
import {
  type HistoryDeposit,
  historyDepositIsFromCryptoCard,
  historyDepositMemoInfo,
} from './core/historyDeposits';
import { HistoryDepositStatus } from './core/historyMoneyEnums';
import { type HistoryWithdraw, historyWithdrawIsFromCryptoCard } from './core/historyWithdrawals';
import { HistoryRowNetwork } from './historyNetwork';
import { historyStatusInfoHandler } from './historyStatusInfo';

/**
 * The two kinds share enough fields for common rendering; whatever differs is decided by
 * isDeposit.
 */
type Movement = HistoryDeposit | HistoryWithdraw;

/**
 * A type guard on `direction`: after it TypeScript allows deposit helpers in one branch and
 * withdrawal helpers in the other.
 */
const isDeposit = (movement: Movement): movement is HistoryDeposit =>
  movement.direction === 'deposit';

/**
 * The colour is for the list cell and the badge for the details, kept side by side so that a
 * status looks alike in both. Withdrawals are looked up here too, by the same status strings. An
 * unlisted status gives undefined: the cell then has no colour of its own, and the details use
 * BadgeDefault.
 */
const LOOKS = new Map<string, [Color, BadgeMember]>([
  [HistoryDepositStatus.AmlFrozen, ['accentOrange', BadgeWarning]],
  [HistoryDepositStatus.AmlWait, ['accentBlue', BadgeInfo]],
  [HistoryDepositStatus.Canceled, ['textHint', BadgeDefault]],
  [HistoryDepositStatus.CreditedPending, ['accentBlue', BadgeInfo]],
  [HistoryDepositStatus.Partial, ['accentGreen', BadgeSuccess]],
  [HistoryDepositStatus.Pending, ['accentBlue', BadgeInfo]],
  [HistoryDepositStatus.Success, ['accentGreen', BadgeSuccess]],
  [HistoryDepositStatus.TravelRuleFrozen, ['accentOrange', BadgeWarning]],
  [HistoryDepositStatus.TravelRuleProcessing, ['accentBlue', BadgeInfo]],
  [HistoryDepositStatus.Unconfirmed, ['textHint', BadgeDefault]],
  [HistoryDepositStatus.Uncredited, ['accentRed', BadgeCritical]],
]);

/** "Card payment", or "Deposit" where what has moved the money isn't told or known. */
function historyMovementTitle(movement: Movement): string {
  const { type } = movement;
  // Builds the specific key from the type and names the plain one to fall back on, each under its
  // direction's own prefix.
  const [kind, plain] = isDeposit(movement)
    ? [`history.deposit.type.value.${type}`, 'history.deposit.type.plain']
    : [`history.withdraw.${type}.title`, 'history.withdraw.plain'];
  // The type is free to be missing or new: for a deposit of type 'x' without a translation the key
  // history.deposit.type.value.x doesn't exist, and the plain deposit title is used instead of a
  // raw key.
  return t(translationExists(kind) ? kind : plain);
}

/** Money of a country, with its cents. */
function fiatFormat(amount: string, currency: string): string {
  // Asks for two decimals whatever the currency, unlike the calls for the movement's own ticker,
  // which leave the precision to formatMoney.
  return formatMoney(amount, currency, { exact: true, prec: 2 });
}

type CellProps = { movement: Movement; onPress: () => void };

export function HistoryMovementCell({ movement, onPress }: CellProps) {
  const { additionalData, amount, createdAt, id, network, status, ticker } = movement;
  // The first one present wins: counterpart, then merchant, then network. A deposit titled
  // "Deposit" with nothing but the network TRX reads "Deposit · TRX"; with none of the three the
  // title stands alone.
  const from = additionalData?.counterpart ?? additionalData?.merchant ?? network;
  const title = historyMovementTitle(movement);
  // Amounts are expected without a sign, and the minus is put before a withdrawal's: '5' becomes
  // '-5'. An amount that already had a minus would turn into '--5'.
  return (
    <HistoryMainCell
      amount={formatMoney(isDeposit(movement) ? amount : `-${amount}`, ticker, { sign: true })}
      date={dateFormatSeconds(createdAt)}
      id={from ? `${title} · ${from}` : title}
      onPress={onPress}
      status={t(`history.status.${status}`)}
      statusColor={LOOKS.get(status)?.[0]}
      testID={`HistoryMovement/${id}`}
    />
  );
}

/** With a mark where a press tells more of the status. */
function StatusBadge({ movement }: { movement: Movement }) {
  const { status } = movement;
  // Gives a handler only where there is more to tell. The same value decides on the icon and on
  // the Pressable, so the mark and the press come together or not at all.
  const explain = historyStatusInfoHandler(status, movement);
  const badge = (
    <BadgeSimple
      Badge={LOOKS.get(status)?.[1] ?? BadgeDefault}
      IconRight={explain && Info}
      testID="HistoryStatus"
      text={t(`history.status.${status}`)}
    />
  );
  if (!explain) return badge;
  return (
    <Pressable accessibilityRole="button" onPress={explain} testID="HistoryStatusInfo">
      {badge}
    </Pressable>
  );
}

/** Only a part of the money went through: what was asked for, what moved, and the rest. */
function PartialTable({ movement }: { movement: Movement }) {
  const { amount, requestedAmount, ticker } = movement;
  // A movement without a requested amount has nothing to compare with, so the table can be
  // rendered for every movement and drops out by itself.
  if (!requestedAmount) return null;
  // Decimal keeps the subtraction exact, where 0.3 - 0.1 on plain numbers gives
  // 0.19999999999999998. Asked for '10' with '7.5' moved leaves '2.5'. toFixed() without an
  // argument writes the result in full, without an exponent.
  const rest = new Decimal(requestedAmount).minus(amount).toFixed();
  return (
    <View style={styles.section}>
      <Text variant="h4">{t('history.partial.title')}</Text>
      <Row.Container>
        <OwnAmountRow
          text={formatMoney(requestedAmount, ticker)}
          title={t('history.partial.requested')}
        />
        <OwnAmountRow text={formatMoney(amount, ticker)} title={t('history.partial.done')} />
        <OwnAmountRow text={formatMoney(rest, ticker)} title={t('history.partial.rest')} />
      </Row.Container>
    </View>
  );
}

/** Where the money came from or went, as its product tells it. */
function ProductRows({ movement }: { movement: Movement }) {
  const navigation = useNavigation();
  // The empty object stands in for missing additionalData: every name is then undefined and no row
  // is drawn.
  const { cardTransactionId, counterpart, fiatAmount, fiatFee, fiatTicker, merchant, message } =
    movement.additionalData ?? {};
  // Each direction has its own test for card movements, so the guard must come first for the types
  // to fit.
  const isOfCard = isDeposit(movement)
    ? historyDepositIsFromCryptoCard(movement)
    : historyWithdrawIsFromCryptoCard(movement);
  // Fiat rows need the ticker besides the amount, since a figure without its currency would
  // mislead. A fiat fee of '0' still gets its row, as a non-empty string is truthy. The link to
  // the card transaction needs both a card movement and an id to open.
  return (
    <>
      {counterpart && (
        <RowSimple
          testID="HistoryCounterpart"
          text={counterpart}
          title={t(isDeposit(movement) ? 'history.movement.from' : 'history.movement.to')}
        />
      )}
      {message && <RowSimple text={message} title={t('history.movement.message')} />}
      {merchant && (
        <RowSimple
          testID="HistoryMerchant"
          text={merchant}
          title={t(isDeposit(movement) ? 'history.movement.from' : 'history.movement.merchant')}
        />
      )}
      {fiatAmount && fiatTicker && (
        <OwnAmountRow
          text={fiatFormat(fiatAmount, fiatTicker)}
          title={t(
            isDeposit(movement) ? 'history.movement.fiatPaid' : 'history.movement.fiatReceived',
          )}
        />
      )}
      {fiatFee && fiatTicker && (
        <OwnAmountRow
          text={fiatFormat(fiatFee, fiatTicker)}
          title={t('history.movement.fiatFee')}
        />
      )}
      {isOfCard && cardTransactionId && (
        <Row
          onPress={() =>
            navigation.navigate('CryptoCardTransactionDetails', { id: cardTransactionId })
          }
          testID="HistoryCardTransaction"
        >
          <Row.Item position="start">
            <Row.Title>{t('history.movement.cardTransaction')}</Row.Title>
          </Row.Item>
          <Row.Item position="end">
            <Row.Text color="accentBlue">{t('history.movement.open')}</Row.Text>
          </Row.Item>
        </Row>
      )}
    </>
  );
}

/**
 * `children` come first in the table, above the product rows; the deposit screen puts the
 * remaining P2P time there.
 */
type DetailsProps = { movement: Movement; children?: ReactNode };

/** All that is known of a deposit or withdrawal; `children` are further rows. */
export function HistoryMovementDetails({ children, movement }: DetailsProps) {
  const { address, amount, confirmations, createdAt, fee, id, memo, network, status, ticker } =
    movement;
  const { transactionHash } = movement;
  // Used for the heading and for telling whether the deposit needs a memo. If it does and none is
  // recorded, the address row is withheld; a withdrawal keeps its address in any case.
  const currency = useCurrencyMeta(ticker).data;
  // Whoever copies it may send to it once more.
  const lacksMemo =
    isDeposit(movement) && !memo && historyDepositMemoInfo(movement, currency).required;
  // The general note is tried before the one for the direction, so a status with both shows the
  // general one. To word a status differently for deposits and withdrawals, its general key must
  // be absent. With neither key, no note is shown.
  const noteKey = [
    `history.statusNote.${status}`,
    `history.statusNote.${status}_${movement.direction}`,
  ].find(translationExists);
  // The amount is before the fee: 10 with a fee of 1 adds a fee row and a row of 9 credited or
  // received. Both rows hang on Number(fee) > 0, which is false for '0' and also for a missing
  // fee, as NaN compares false; the subtraction therefore never sees a missing fee.
  return (
    <>
      <HistoryDetailsCurrencySection currency={currency}>
        <StatusBadge movement={movement} />
      </HistoryDetailsCurrencySection>
      <HistoryDetailsAmountSection
        amount={formatMoney(amount, ticker)}
        title={historyMovementTitle(movement)}
      />
      {noteKey && (
        <Text style={styles.note} testID="HistoryStatusNote">
          {t(noteKey)}
        </Text>
      )}
      <Row.Container>
        {children}
        <ProductRows movement={movement} />
        {network && <HistoryRowNetwork network={network} />}
        {confirmations && (
          <RowSimple
            testID="HistoryConfirmations"
            text={t('history.movement.confirmationsOf', confirmations)}
            title={t('history.movement.confirmations')}
          />
        )}
        {Number(fee) > 0 && (
          <OwnAmountRow text={formatMoney(fee, ticker)} title={t('history.movement.fee')} />
        )}
        {Number(fee) > 0 && (
          <OwnAmountRow
            text={formatMoney(new Decimal(amount).minus(fee).toFixed(), ticker)}
            title={t(
              isDeposit(movement) ? 'history.movement.credited' : 'history.movement.received',
            )}
          />
        )}
        <HistoryDetailsDateRow seconds={createdAt} title={t('history.createDate')} />
        {address && !lacksMemo && (
          <HistoryRowCopy text={address} title={t('history.movement.address')} />
        )}
        {memo && <HistoryRowCopy text={memo} title={t('history.movement.memo')} />}
        {transactionHash && (
          <HistoryRowCopy text={transactionHash} title={t('history.movement.hash')} />
        )}
        <HistoryRowCopy text={id} title={t('history.txid')} />
      </Row.Container>
      <PartialTable movement={movement} />
    </>
  );
}

const styles = Styles.create({
  note: { textAlign: 'center' },
  section: { gap: SPACE.s },
});
