// What the user is told, and agrees to, about having interest paid in another currency.
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import {
  ButtonSimple,
  FormCheckbox,
  type FormHandle,
  Modal,
  ModalInfo,
  type ModalProps,
  SPACE,
  TextVirtual,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';

/**
 * The disclaimer creates this element without children, which is why they are optional: the linked
 * words come from the translated sentence.
 */
function EarnRewardCurrencyTermsLink({ children }: { children?: ReactNode }) {
  return (
    <TextVirtual
      accessibilityRole="link"
      color="link"
      onPress={(event) => {
        // The sentence around it ticks its box.
        event.stopPropagation();
        // The address is put together at the press, from the server in use at that moment.
        browserOpen(`${envServer().frontend}/terms/convert`);
      }}
    >
      {children}
    </TextVirtual>
  );
}

/**
 * The form belongs to the caller, which reads `terms` to learn whether the box is ticked. The
 * field name here and in the checkbox must stay the same.
 */
type DisclaimerProps = { form: FormHandle<{ terms: boolean }>; style?: StyleProp<ViewStyle> };

/**
 * The whole sentence is one translation, with the link marked as `Terms` in it. A translation has
 * to keep that name for the link to appear.
 */
export function EarnRewardCurrencyDisclaimer({ form, style }: DisclaimerProps) {
  return (
    <FormCheckbox.Container size="l" style={style}>
      <FormCheckbox form={form} name="terms" testID="Earn/RewardCurrency/Disclaimer" />
      <FormCheckbox.Content>
        <BaseTrans
          components={{ Terms: <EarnRewardCurrencyTermsLink /> }}
          i18nKey="earn.rewardCurrency.select.disclaimer"
          parent={FormCheckbox.Text}
        />
      </FormCheckbox.Content>
    </FormCheckbox.Container>
  );
}

/** Asks before a plan leaves its default reward currency. */
export function EarnRewardCurrencyConfirmModal({ onReject, onResolve }: ModalProps) {
  // The form lives as long as the modal is mounted, so consent starts unticked each time it is
  // mounted anew.
  const form = useForm({ defaultValues: { terms: false } });
  // Follows the checkbox, so that the confirm button turns on and off with it. Only that button
  // resolves; closing rejects.
  const isAccepted = useFormValue(form, ({ values }) => values.terms);
  return (
    <Modal isConfirmation onClose={onReject} testID="EarnRewardCurrencyConfirmModal">
      <Modal.Content>
        <Modal.Title>{t('earn.rewardCurrency.confirm.title')}</Modal.Title>
        <Modal.Text>{t('earn.rewardCurrency.confirm.text')}</Modal.Text>
        <EarnRewardCurrencyDisclaimer form={form} style={{ marginVertical: SPACE.l }} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!isAccepted}
          onPress={() => onResolve()}
          testID="Confirm"
          text={t('global.action.confirm')}
        />
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Nothing is being decided here, so closing resolves instead of rejecting, and a caller that
 * awaits the modal simply goes on.
 */
export function EarnRewardCurrencyInfoModal({ onResolve }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('earn.rewardCurrency.info.close')}
      onClose={onResolve}
      testID="EarnRewardCurrencyInfoModal"
      text={t('earn.rewardCurrency.info.text')}
      title={t('earn.rewardCurrency.info.title')}
    />
  );
}
