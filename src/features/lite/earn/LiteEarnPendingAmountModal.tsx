/*
 * Explains in a modal how pending interest is paid out for fixed and for flexible plans. There is
 * nothing to decide, so closing the modal and pressing the button both resolve it.
 */
import {
  ButtonSimple,
  Modal,
  type ModalProps,
  ResultInfo,
  ResultSimple,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';

const CENTRED = { textAlign: 'center' } as const;

/** Explains when interest that has been earned is paid. */
export function LiteEarnPendingAmountModal({ onResolve }: ModalProps) {
  // Shared by the two translated paragraphs. Head is the name of a tag in the translations; the
  // text inside it is drawn in the heading colour. The wrappers around onResolve below keep the
  // press event from being passed on as a result.
  const texts = { components: { Head: <Text color="textHead" /> }, style: CENTRED };
  return (
    <Modal onClose={() => onResolve()} testID="LiteEarnPendingAmountModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m, paddingBottom: SPACE.xl }}>
        <ResultSimple
          Result={ResultInfo}
          size="xl"
          text={t('liteEarn.pendingAmountModal.text')}
          title={t('liteEarn.pendingAmountModal.title')}
        />
        <BaseTrans {...texts} i18nKey="liteEarn.pendingAmountModal.fixed" />
        <BaseTrans {...texts} i18nKey="liteEarn.pendingAmountModal.flex" />
        <Text color="textHint" style={CENTRED} variant="body-s">
          {t('liteEarn.pendingAmountModal.note')}
        </Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="GotIt"
          text={t('liteEarn.pendingAmountModal.gotIt')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
