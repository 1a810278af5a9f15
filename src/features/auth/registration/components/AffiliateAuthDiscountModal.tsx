/*
 * Shows an affiliate's offer and lets the user register with or without it. The discount decides
 * what is drawn: a ticket with the percentage, a sentence on the terms, or only a sentence that
 * there is no discount. Both buttons resolve the modal, and the refusal goes through the payload's
 * callback; closing the modal rejects it instead.
 */
import { View } from 'react-native';
import type { AffiliateOffer } from '#/features/auth/core/api/authContract';
import {
  ButtonSecondary,
  ButtonSimple,
  Modal,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';

type AffiliateAuthDiscountPayload = {
  affiliateProgram: AffiliateOffer;
  /** The user registers without the affiliate. */
  handleRejectAffiliate: () => void;
};

/** What an affiliate offers to those who register with their code. */
export function AffiliateAuthDiscountModal({
  payload: { affiliateProgram, handleRejectAffiliate },
  onResolve,
  onReject,
}: ModalProps<AffiliateAuthDiscountPayload>) {
  const styles = useStyles(sheet);
  // `discountDays` of null stands for a discount without an end; a number is the count of days
  // that the texts name.
  const { name, feeDiscount, discountDays } = affiliateProgram;
  const discount = formatPercent(feeDiscount);
  // A discount of 0 draws no ticket and picks the text without a discount, while the title and
  // both buttons stay.
  const hasDiscount = new Decimal(feeDiscount).gt(0);
  // With 30 days the count 30 goes into the limited text, and with null the unlimited text needs
  // only the percentage. Shown only if there is a discount.
  const terms =
    discountDays === null
      ? t('affiliate.referralSignUp.textUnlimited', { discount })
      : t('affiliate.referralSignUp.text', { discount, count: discountDays });
  return (
    <Modal onClose={onReject} testID="AffiliateAuthDiscountModal">
      <Modal.Content>
        {hasDiscount && (
          <View style={styles.ticket}>
            <Text color="accentBlack" variant="accent-xl">
              −{discount}
            </Text>
            <Text color="accentBlack" variant="h5">
              {discountDays === null
                ? t('affiliate.referralSignUp.feesUnlimited')
                : t('affiliate.referralSignUp.fees', { count: discountDays })}
            </Text>
          </View>
        )}
        <Modal.Title>{t('affiliate.referralSignUp.title', { name })}</Modal.Title>
        {feeDiscount != null && (
          <Modal.Text style={{ marginBottom: SPACE.s }}>
            {hasDiscount ? terms : t('affiliate.referralSignUp.textNoDiscount')}
          </Modal.Text>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="AffiliateAccept"
          text={t('affiliate.referralSignUp.accept')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => {
            // The refusal is reported before the modal resolves, so whoever waits for the result
            // already finds the affiliate turned down.
            handleRejectAffiliate();
            onResolve();
          }}
          testID="AffiliateReject"
          text={t('affiliate.referralSignUp.reject')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  ticket: {
    alignItems: 'center',
    backgroundColor: color.accentLime,
    borderRadius: RADIUS.l,
    marginBottom: 24,
    paddingVertical: 24,
  },
}));
