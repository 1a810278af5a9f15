// Why a currency can't be deposited, withdrawn or borrowed.
import { View } from 'react-native';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { useUser } from '#/shared/api/core/session/useUser';
import { CURRENCY_KXT } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  IconAlert,
  Modal,
  ModalInfo,
  type ModalProps,
  modalLazy,
  modalPresent,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import {
  type AssetOperation,
  assetIsRestricted,
  restrictedAssetModalPresent,
} from './restrictedAsset';

/**
 * The subscribe modal is imported when it is first needed, and its named export is picked out of
 * the module.
 */
const SubscribeModal = modalLazy(() => import('./SubscribeModal').then((m) => m.SubscribeModal));

function RestrictedDemoAndDeclModal({
  payload: { ticker, type },
  ...modal
}: ModalProps<{ ticker: string; type: 'deposit' | 'withdrawal' }>) {
  // This modal says 'withdrawal' where the translation keys say 'withdraw', so the word is mapped
  // back here.
  const operation = type === 'withdrawal' ? 'withdraw' : 'deposit';
  // DECL has a title for each operation, other tickers share the demo one: DECL with 'withdrawal'
  // reads restrictedAsset.withdraw.title, any other ticker restrictedAsset.demo.title. The
  // description is the demo text in both cases.
  const payload = {
    title: t(`restrictedAsset.${ticker === 'DECL' ? operation : 'demo'}.title`, { ticker }),
    description: t('restrictedAsset.demo.description', { ticker }),
  };
  return <InfoModal {...modal} payload={payload} />;
}

export function BorrowRestrictedModal({
  onResolve,
  payload: { ticker },
}: ModalProps<{ ticker: string }>) {
  // The text for this one currency takes no ticker. The chosen text also serves as the
  // accessibility label of the modal.
  const text =
    ticker === CURRENCY_KXT ? t('borrow.restricted.info') : t('borrow.restricted.text', { ticker });
  return (
    <ModalInfo accessibilityLabel={text} onClose={onResolve} testID="BorrowRestrictedModal">
      <View style={{ alignItems: 'center', marginBottom: SPACE.l }}>
        <IconAlert size={48} />
      </View>
      <Modal.Text style={{ marginBottom: SPACE.s, textAlign: 'center' }}>{text}</Modal.Text>
    </ModalInfo>
  );
}

/** For the button of a deposit or withdrawal: whether it is disabled, and what its press says then. */
export function useOperationAvailability(operation: AssetOperation, ticker: string) {
  const { data: currency } = useCurrencyMeta(ticker);
  const isRestricted = assetIsRestricted(useUser().data, operation, ticker);
  const isDemo = DEMO_TOKENS.has(ticker);
  // Compared with false on purpose: while the currency is still loading the flag is undefined, and
  // the button must not count as paused then.
  const isPaused = currency?.[operation === 'deposit' ? 'isDepositable' : 'isWithdrawal'] === false;

  // The order matters when several reasons hold at once: demo goes before restricted, and
  // restricted before paused. The last branch doesn't test for the pause, so this handler is meant
  // to be called only while the button is disabled; otherwise it would offer a notice for an
  // operation that works.
  const onDisabledPress = () => {
    if (isDemo) {
      const type = operation === 'deposit' ? operation : 'withdrawal';
      void modalPresent(RestrictedDemoAndDeclModal, { ticker, type });
    } else if (isRestricted) {
      restrictedAssetModalPresent(operation, ticker);
    } else {
      void modalPresent(SubscribeModal, { ticker, type: operation });
    }
  };
  return { disabled: isDemo || isRestricted || isPaused, onDisabledPress };
}
