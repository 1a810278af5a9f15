/*
 * Lays out a withdrawal for approval: first the parts of the recipient, then the amount, the fee
 * and what arrives. The payload joins a summary with the fee and receive of a draft, both of which
 * may be absent. Confirm resolves the modal without a value, and closing it rejects.
 */
import { View } from 'react-native';
import {
  ButtonSimple,
  Modal,
  type ModalProps,
  Row,
  RowSimple,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { WithdrawDraft } from '../core/api/withdrawals';

/** What the user is about to send, and to whom. */
export type WithdrawSummary = {
  amount: string;
  ticker: string;
  /**
   * Each key doubles as the end of a text key and of a test ID: `iban` reads
   * `withdraw.recipient.iban` and `WithdrawReview/iban`. A new part therefore needs its own text.
   * An undefined part gets no row.
   */
  recipient: Partial<Record<'address' | 'iban' | 'memo' | 'holder' | 'network' | 'payee', string>>;
};

/** The last look before the codes: the exchange's own figures, and the recipient in full. */
export function WithdrawReviewModal({
  onReject,
  onResolve,
  payload: { amount, fee, receive, recipient, ticker },
}: ModalProps<WithdrawSummary & Pick<WithdrawDraft, 'fee' | 'receive'>>) {
  // The name picks both the title's text and the test ID. All three figures are formatted in the
  // withdrawal's own ticker, so a fee must be given in that currency. An undefined value still
  // gets its row.
  const figureRender = (name: string, value: string | undefined) => (
    <RowSimple
      style={{ minHeight: 0, paddingVertical: SPACE.xs }}
      testID={`WithdrawReview/${name}`}
      text={formatMoney(value, ticker)}
      title={t(`withdraw.figure.${name}`)}
    />
  );
  return (
    <Modal isConfirmation onClose={onReject} testID="WithdrawReviewModal">
      <Modal.Content>
        <Modal.Title>{t('withdraw.review.title')}</Modal.Title>
        <Modal.Text>{t('withdraw.review.text')}</Modal.Text>
        <Row.Container borderColor="border" style={{ marginVertical: SPACE.m }}>
          {Object.entries(recipient).map(
            ([part, text]) =>
              text && (
                <Row key={part}>
                  <Row.TextBlock>
                    <Text color="textHint" variant="body-s">
                      {t(`withdraw.recipient.${part}`)}
                    </Text>
                    <Row.Label testID={`WithdrawReview/${part}`}>{text}</Row.Label>
                  </Row.TextBlock>
                </Row>
              ),
          )}
        </Row.Container>
        <View>
          {figureRender('amount', amount)}
          {figureRender('fee', fee)}
          {figureRender('receive', receive)}
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="Confirm"
          text={t('withdraw.review.confirm')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
