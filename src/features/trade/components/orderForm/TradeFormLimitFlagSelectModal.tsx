/*
 * Offers the execution flags that the market has available, with a description of each below the
 * choice, and hands the picked one back through onResolve. Closing goes to onReject instead.
 */
import { Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalSelectNew } from '#/shared/other/components/modal/ModalSelectNew';
import { TradeFormLimitFlag } from '../../core/order/tradeOrderEnums';

type Payload = { iocAvailable: boolean; postOnlyAvailable: boolean; value?: TradeFormLimitFlag };

/**
 * Stands for undefined, since each option needs a key. The same word ends the translation keys,
 * here and on the select button.
 */
const NONE = 'none';

/** Chooses how a limit order may be executed; no flag means until it is cancelled. */
export function TradeFormLimitFlagSelectModal({
  onReject,
  onResolve,
  payload: { iocAvailable, postOnlyAvailable, value },
}: ModalProps<Payload, TradeFormLimitFlag | undefined>) {
  // No flag comes first and is offered in any case. With post-only unavailable and Ioc available
  // the list is none, Ioc.
  const keys = [
    NONE,
    ...(postOnlyAvailable ? [TradeFormLimitFlag.PostOnly] : []),
    ...(iocAvailable ? [TradeFormLimitFlag.Ioc] : []),
  ] as const;
  return (
    <ModalSelectNew
      onClose={onReject}
      onSelect={(key) => onResolve(key === NONE ? undefined : key)}
      options={keys.map((key) => ({ key, label: t(`trade.form.flag.${key}`) }))}
      testID="LimitFlagSelectModal"
      title={t('trade.form.flag.title')}
      value={value ?? NONE}
    >
      {keys.map((key) => (
        <Modal.Text key={key}>{t(`trade.form.flag.description.${key}`)}</Modal.Text>
      ))}
    </ModalSelectNew>
  );
}
