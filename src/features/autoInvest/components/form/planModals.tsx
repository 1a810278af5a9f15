// The sheets that stand between a plan's settings and the exchange.

import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  Modal,
  ModalConfirm,
  type ModalProps,
  Row,
  RowSimple,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { autoInvestAcceptTermsMutation } from '../../core/api/autoInvestOffer';
import type { AutoInvestParams } from '../../core/api/autoInvestPlans';
import { autoInvestAmountFormat } from '../../utils/autoInvestFormat';
import { InvestTermsSheet } from '../InvestTermsSheet';

/** A plan's settings, as rows of a group. */
export function AutoInvestParamRows({ params }: { params: AutoInvestParams }) {
  const { t } = useTranslation();
  const { direction, giveCurrency, interval, iterationsNum, receiveCurrency } = params;
  const price = (limit?: string) =>
    limit && formatAmount(limit, { currency: giveCurrency, currencyIsShown: true, exact: true });
  const rows = {
    pair: `${giveCurrency} → ${receiveCurrency}`,
    [direction === ConvertDirection.To ? 'buy' : 'spend']: autoInvestAmountFormat(params),
    repeat: t(`autoInvest.interval.modal.${interval}`),
    lowerPrice: price(params.lowerPrice),
    upperPrice: price(params.upperPrice),
    iterations: iterationsNum,
  };
  return Object.entries(rows).map(
    ([name, text]) =>
      !!text && <RowSimple key={name} text={text} title={t(`autoInvest.create.confirm.${name}`)} />,
  );
}

export function AutoInvestCreateConfirmModal({
  onReject,
  onResolve,
  payload: { params },
}: ModalProps<{ params: AutoInvestParams }>) {
  const { t } = useTranslation();
  return (
    <ModalConfirm
      closeText={t('global.action.cancel')}
      confirmText={t('global.action.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="AutoInvestCreateConfirmModal"
    >
      <Modal.Title>{t('autoInvest.create.confirm.title')}</Modal.Title>
      <Row.Container backgroundColor="bgLayer2">
        <AutoInvestParamRows params={params} />
      </Row.Container>
      <Text style={{ marginTop: SPACE.m }} variant="body-s">
        {t('autoInvest.create.confirm.text')}
      </Text>
    </ModalConfirm>
  );
}

export function AutoInvestLegalModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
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

export function AutoInvestInsufficientFundsModal({
  onReject,
  onResolve,
  payload: { ticker },
}: ModalProps<{ ticker: string }>) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const transfer = () => {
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
          Button={ButtonPrimary}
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
