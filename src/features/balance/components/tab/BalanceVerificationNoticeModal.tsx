/*
 * Shows a one-time notice about changed verification rules, with a button that opens an article in
 * the browser. The hook waits until the user is logged in and the tier list says that the notice
 * applies, then marks it as shown and presents the modal. After a fixed end time it does nothing.
 */
import ExternalLink from 'lucide-react-native/icons/external-link';
import { useEffect } from 'react';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { browserOpen } from '#/platform/browserOpen';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { ButtonSimple, Modal, type ModalProps, modalPresent } from '#/shared/designSystem';
import { envBlogUrl } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { dateNow } from '#/shared/time/dateNow';
import {
  BALANCE_VERIFICATION_NOTICE_END,
  balanceVerificationNoticeApplies,
  balanceVerificationNoticeStoreActions,
  useBalanceVerificationNoticeShown,
} from '../../core/balanceVerificationNotice';

/** The same for every language. */
const ARTICLE_PATH = '/en/kyc-update/';

function BalanceVerificationNoticeModal({ onReject, onResolve }: ModalProps) {
  // Reading resolves the modal, while closing it rejects; the hook uses neither result.
  const read = () => {
    browserOpen(envBlogUrl(ARTICLE_PATH));
    onResolve();
  };
  return (
    <Modal onClose={onReject} testID="BalanceVerificationNoticeModal">
      <Modal.Content>
        <Modal.Title style={{ textAlign: 'center' }}>
          {t('modal.balanceVerificationNotice.title')}
        </Modal.Title>
        <Modal.Text style={{ textAlign: 'center' }}>
          {t('modal.balanceVerificationNotice.desc')}
        </Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          IconRight={ExternalLink}
          onPress={read}
          testID="ViewDetails"
          text={t('modal.balanceVerificationNotice.action')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Tells users who are verified for fiat money of the changed rules, once on each phone. */
export function useBalanceVerificationNoticeModal(): void {
  const isLoggedIn = useIsLoggedIn();
  const isShown = useBalanceVerificationNoticeShown();
  // Undefined until the tiers have loaded, which the effect treats like a notice that doesn't
  // apply. When they arrive the value changes and the effect runs again.
  const applies = useQueryRealtime(kycTierListQuery(), {
    select: balanceVerificationNoticeApplies,
  }).data;

  useEffect(() => {
    // The clock is read when the effect runs, not in between. The end moment itself already counts
    // as over.
    const isOver = dateNow().getTime() >= BALANCE_VERIFICATION_NOTICE_END;
    if (!isLoggedIn || isShown || isOver || !applies) return;
    // Marked before the modal opens, not when it is closed. The change makes the effect run once
    // more, and that run stops at isShown instead of presenting a second modal.
    balanceVerificationNoticeStoreActions().setBalanceVerificationNoticeShown();
    // It comes by itself, often before the balances have: they load on beneath it.
    const live = { disableFreeze: true, disableLazy: true };
    void modalPresent(BalanceVerificationNoticeModal, undefined, live);
  }, [applies, isLoggedIn, isShown]);
}
