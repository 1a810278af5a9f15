/*
 * Offers the Apple Pay merchants of the configuration and resolves the modal with the chosen
 * identifier, or rejects it when closed.
 */
import type { ModalProps } from '#/shared/designSystem';
import { envConfig } from '#/shared/env/core/envConfigRaw';
import { envApplePayMerchant } from '#/shared/env/utils/envServices';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';

/** Resolves with the merchant identifier that the user picked. */
export function DevApplePayMerchantModal({ onResolve, onReject }: ModalProps<undefined, string>) {
  const config = envConfig();
  // Narrows the type as well: applePayMerchant is read as a list below, which needs this kind of
  // config.
  if (config.kind !== 'multiple') throw new Error('Oops!');
  return (
    <ModalSelect
      onClose={() => onReject()}
      onSelect={onResolve}
      options={config.applePayMerchant.map((key) => ({ key, label: key }))}
      testID="DevApplePayMerchantModal"
      title="Apple Pay merchant"
      value={envApplePayMerchant()}
    />
  );
}
