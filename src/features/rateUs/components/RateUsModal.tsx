/*
 * Asks for a rating in a sheet and records the answer. Either answer captures an event and sets in
 * the store when the app may ask again, which rateUsModalPresent reads before it next opens this
 * sheet.
 */
import Star from 'lucide-react-native/icons/star';
import { storeReviewRequest } from '#/platform/storeReview';
import { Icon, Modal, ModalConfirm, type ModalProps, SPACE } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { envBundleId } from '#/shared/env/utils/envServices';
import { t } from '#/shared/localization/t';
import { ModalIconCircle } from '#/shared/other/components/modal/ModalIconCircle';
import { noop } from '#/shared/other/core/noop';
import { type RateUsFlow, rateUsCaptureCanceled, rateUsCaptureSuccess } from '../core/rateUsFlow';
import { rateUsStoreActions } from '../core/rateUsStore';

export function RateUsModal({ onResolve, payload: { flow } }: ModalProps<{ flow: RateUsFlow }>) {
  const accept = () => {
    // Null means never again, so a user who went to rate isn't asked a second time.
    rateUsStoreActions().setNextDateShowRateModal(null);
    rateUsCaptureSuccess(flow);
  };
  const confirm = async () => {
    // If the request fails, noop swallows the error and the date stays as it was, so a later
    // success may ask again. The sheet closes in both cases.
    await storeReviewRequest(`${envServer().storePage}?id=${envBundleId()}`).then(accept, noop);
    onResolve();
  };
  const decline = () => {
    rateUsCaptureCanceled(flow);
    // Without a value the store pauses for 30 days from now.
    rateUsStoreActions().setNextDateShowRateModal();
    onResolve();
  };
  return (
    <ModalConfirm
      closeText={t('rateUs.decline')}
      confirmText={t('rateUs.confirm')}
      onClose={decline}
      onConfirm={confirm}
      testID="RateUsModal"
    >
      <ModalIconCircle>
        <Icon color="accentOrange" Icon={Star} size={48} />
      </ModalIconCircle>
      <Modal.Title style={{ textAlign: 'center' }}>{t('rateUs.title')}</Modal.Title>
      <Modal.Text style={{ marginBottom: SPACE.s, textAlign: 'center' }}>
        {t('rateUs.text')}
      </Modal.Text>
    </ModalConfirm>
  );
}
