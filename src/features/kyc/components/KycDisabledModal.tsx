import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ButtonPrimary, ButtonSimple, Modal, type ModalProps, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Says that a feature isn't open to the user. */
export function KycDisabledModal({ onReject, payload }: ModalProps<{ feature: string }>) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const verify = () => {
    onReject();
    navigation.navigate('Kyc', { targetFeature: payload.feature });
  };
  return (
    <Modal onClose={onReject} testID="KycDisabledModal">
      <Modal.Content contentContainerStyle={{ paddingBottom: SPACE.s }}>
        <Modal.Title>{t('kyc.disabledModal.title')}</Modal.Title>
        <Modal.Text>{t('kyc.disabledModal.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        {isLoggedIn && (
          <ButtonSimple
            Button={ButtonPrimary}
            onPress={verify}
            testID="KycDisabledVerify"
            text={t('funds.disabled.verify')}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
