import { CodeModal } from '#/features/twoFa/components/CodeModal';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { kxCardResendOtpMutation } from '../core/kxCardApi';
import { kxCardCodeSource } from '../core/kxCardRules';

type KxCardCodes = { otp: string; totp?: string };

export type KxCardConfirmPayload = {
  /** The pending transfer. */
  id: string;
  /** Where its code went. */
  type?: string;
  /** What the user is about to do, in one sentence. */
  summary: string;
  /** The modal stays open, and shows why, while this rejects. */
  onSubmit: (codes: KxCardCodes) => Promise<unknown>;
};

function ConfirmModal({
  hasTotp,
  payload: { id, onSubmit, summary, type },
  ...modal
}: ModalProps<KxCardConfirmPayload> & { hasTotp: boolean; testID: string }) {
  const source = kxCardCodeSource(type);
  return (
    <CodeModal<KxCardCodes>
      {...modal}
      codes={hasTotp ? { otp: '', totp: '' } : { otp: '' }}
      onResend={() => mutationExecute(kxCardResendOtpMutation(), { id })}
      onSubmit={onSubmit}
      sentLabel={source ? t(`kxCard.confirm.label.${source}`) : t('cryptoCard.3ds.code.label')}
      text={source ? `${summary} ${t(`kxCard.confirm.sent.${source}`)}` : summary}
    />
  );
}

/** Towards the card: the transfer's code, and the authenticator app's unless a passkey has signed. */
export function KxCardConfirmTransferModal(
  props: ModalProps<KxCardConfirmPayload & { hasPasskey: boolean }>,
) {
  const hasTotp = !props.payload.hasPasskey;
  return <ConfirmModal {...props} hasTotp={hasTotp} testID="KxCardConfirmTransferModal" />;
}

/** From the card: the transfer's code alone. */
export function KxCardConfirmWithdrawModal(props: ModalProps<KxCardConfirmPayload>) {
  return <ConfirmModal {...props} hasTotp={false} testID="KxCardConfirmWithdrawModal" />;
}
