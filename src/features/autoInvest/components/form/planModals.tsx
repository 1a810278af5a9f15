// The sheets that stand between a plan's settings and the exchange.

import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonSecondary,
  ButtonSimple,
  Modal,
  type ModalProps,
  RowSimple,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { autoInvestAcceptTermsMutation } from '../../core/api/autoInvestOffer';
import type { AutoInvestParams } from '../../core/api/autoInvestPlans';
import { autoInvestAmountFormat } from '../../utils/autoInvestFormat';
import { InvestConfirmSheet, InvestTermsSheet } from '../investSheets';

/** A plan's settings, as rows of a group. */
export function AutoInvestParamRows({
  isMaskable,
  params,
}: Maskable & { params: AutoInvestParams }) {
  // Applied to the plan's amount alone; the price limits and the count are shown as they are.
  const mask = useBalanceMask({ isMaskable });
  const { direction, giveCurrency, interval, iterationsNum, receiveCurrency } = params;
  // A limit that is not set passes through unformatted, so its row is left out below.
  const price = (limit?: string) => limit && formatMoney(limit, giveCurrency, { exact: true });
  // Becomes both the key of the amount's row and the end of its title's translation key.
  const side = direction === ConvertDirection.To ? 'buy' : 'spend';
  // The order here is the order on the screen, and each key has to exist under
  // autoInvest.create.confirm.
  const rows = {
    pair: `${giveCurrency} → ${receiveCurrency}`,
    [side]: mask(autoInvestAmountFormat(params)),
    repeat: t(`autoInvest.interval.modal.${interval}`),
    lowerPrice: price(params.lowerPrice),
    upperPrice: price(params.upperPrice),
    iterations: iterationsNum,
  };
  // Rows without a value are dropped. A plan that spends, with no limits and no count, shows three
  // rows: pair, spend and repeat. A count of 0 would be dropped as well.
  return Object.entries(rows).map(
    ([name, text]) =>
      !!text && <RowSimple key={name} text={text} title={t(`autoInvest.create.confirm.${name}`)} />,
  );
}

/**
 * Only asks: confirming resolves the sheet and closing rejects it. Sending the plan is left to
 * whoever presents it.
 */
export function AutoInvestCreateConfirmModal({
  payload,
  ...sheet
}: ModalProps<{ params: AutoInvestParams }>) {
  return (
    <InvestConfirmSheet {...sheet} testID="AutoInvestCreateConfirmModal">
      <AutoInvestParamRows params={payload.params} />
    </InvestConfirmSheet>
  );
}

/**
 * Resolves after the mutation that records the acceptance has succeeded, so the presenter can go
 * on with the plan from there. The points appear in the order of the list, each with its text from
 * autoInvest.legal.point.
 */
export function AutoInvestLegalModal({ onReject, onResolve }: ModalProps) {
  return (
    <InvestTermsSheet
      accept={() => mutationExecute(autoInvestAcceptTermsMutation(), undefined)}
      onReject={onReject}
      onResolve={onResolve}
      points={['automatic', 'price', 'funds', 'risk'].map((point) =>
        t(`autoInvest.legal.point.${point}`),
      )}
      testID="AutoInvestLegalModal"
      title={t('autoInvest.legal.title')}
    />
  );
}

/**
 * Offers two ways to get more of the ticker. Both resolve the sheet, so a resolved sheet means
 * that the user went to fetch funds, not that they have arrived.
 */
export function AutoInvestInsufficientFundsModal({
  onReject,
  onResolve,
  payload: { ticker },
}: ModalProps<{ ticker: string }>) {
  const navigation = useNavigation();
  // Moves funds from main to spot, the balance that a plan pays from unless its source says
  // otherwise.
  const transfer = () => {
    // Settles the sheet before the next screen opens, so that whoever awaits it is not left
    // waiting behind that screen.
    onResolve();
    navigation.navigate('Transfer', { from: 'main', ticker, to: 'spot' });
  };
  const deposit = () => {
    onResolve();
    navigation.navigate('Deposit', { ticker });
  };
  return (
    <Modal onClose={onReject} testID="AutoInvestInsufficientFundsModal">
      <Modal.Content>
        <Modal.Title>{t('autoInvest.insufficientFunds.title', { ticker })}</Modal.Title>
        <Modal.Text>{t('autoInvest.insufficientFunds.text', { ticker })}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={transfer}
          testID="Transfer"
          text={t('autoInvest.insufficientFunds.transfer')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={deposit}
          testID="Deposit"
          text={t('autoInvest.insufficientFunds.deposit')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
