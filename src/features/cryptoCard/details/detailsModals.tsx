/*
 * Holds the warning about card details and the modal for details that arrive as the issuer's own
 * page. The warning can be opened at will or through a gate that reads and sets a flag in the card
 * store, so that it comes up by itself only once. The details modal runs its own query from the
 * params in its payload and hands the resulting page to a frame.
 */
import { View } from 'react-native';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { IssuerPageFrame } from '#/platform/IssuerPageFrame';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertSimple,
  ButtonSimple,
  clipboardWrite,
  Loader,
  Modal,
  type ModalProps,
  ModalResult,
  modalShow,
  RADIUS,
  ResultSimple,
  ResultWarning,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type CryptoCardDetailsParams,
  cryptoCardDetailsIsHtml,
  cryptoCardDetailsQuery,
} from '../core/api/cryptoCardSecrets';
import { cryptoCardStore, cryptoCardStoreActions } from '../core/cryptoCardStore';

/**
 * Ignores the stored flag, so the warning button on the back of the card can open it again at any
 * time. Callers may await it to continue after the warning is closed.
 */
export async function cryptoCardDetailsWarningModalPresent(): Promise<void> {
  await modalShow(CryptoCardDetailsWarningModal, undefined, { disableFreeze: true });
}

/** Warns once on an installation, however the warning is closed. */
export async function cryptoCardDetailsWarningModalPresentIfNeeded(): Promise<void> {
  if (cryptoCardStore.getState().detailsWarningShown) return;
  // Set before the modal opens, not after it closes: a second call while the warning is still up
  // then returns at once instead of stacking another.
  cryptoCardStoreActions().setDetailsWarningShown(true);
  await cryptoCardDetailsWarningModalPresent();
}

/**
 * Closing and confirming both resolve without a value, so callers can't tell them apart and must
 * not treat the result as consent.
 */
function CryptoCardDetailsWarningModal({ onResolve }: ModalProps) {
  return (
    <ModalResult
      isConfirmation
      onClose={() => onResolve()}
      testID="CryptoCardDetailsWarningModal"
      Result={ResultWarning}
      text={t('cryptoCard.detailsWarningModal.text')}
      title={t('cryptoCard.detailsWarningModal.title')}
    >
      <ButtonSimple
        onPress={() => onResolve()}
        testID="Confirm"
        text={t('cryptoCard.detailsWarningModal.confirm')}
      />
    </ModalResult>
  );
}

/** The details of a card whose issuer draws them itself. They exist only while this is open. */
export function CryptoCardDetailsModal({
  onResolve,
  payload,
}: ModalProps<CryptoCardDetailsParams>) {
  // The payload must hold the same params as the reveal on the card, since both build their query
  // with cryptoCardDetailsQuery.
  const { data: details, isError } = useQuery(cryptoCardDetailsQuery(payload));
  // On from the first render, before the details have arrived, so there is no moment when they are
  // drawn unprotected.
  useScreenshotSecure(true);
  // An error takes precedence over details already received. Otherwise the loader holds the place
  // until an HTML answer is there, whose fields are spread into the frame. Text copied inside the
  // frame comes back through onCopy and is marked sensitive, as on the card's back. The close
  // button is there in both branches.
  return (
    <Modal onClose={() => onResolve()} testID="CryptoCardDetailsModal">
      {isError ? (
        <Modal.Content>
          <ResultSimple
            Result={ResultWarning}
            text={t('cryptoCard.detailsModal.error.text')}
            title={t('cryptoCard.detailsModal.error.title')}
          />
        </Modal.Content>
      ) : (
        <Modal.Content>
          <Modal.Title>{t('cryptoCard.detailsModal.title')}</Modal.Title>
          <View style={styles.page}>
            {details && cryptoCardDetailsIsHtml(details) ? (
              <IssuerPageFrame
                {...details}
                onCopy={(text) => void clipboardWrite(text, { isSensitive: true })}
                title={t('cryptoCard.detailsModal.title')}
              />
            ) : (
              <Loader size={32} />
            )}
          </View>
          <AlertSimple
            text={t('cryptoCard.detailsWarningModal.text')}
            title={t('cryptoCard.detailsWarningModal.title')}
          />
        </Modal.Content>
      )}
      <Modal.ButtonContainer>
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The fixed height keeps the modal from jumping when the frame replaces the loader, and overflow
 * clips the frame to the rounded corners.
 */
const styles = Styles.create({
  page: {
    alignItems: 'center',
    borderRadius: RADIUS.l,
    height: 194,
    justifyContent: 'center',
    marginBottom: SPACE.l,
    overflow: 'hidden',
  },
});
