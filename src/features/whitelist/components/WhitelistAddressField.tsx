import { type FormHandle, useFormTextInput } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { addressFromScan } from '../core/addressFromScan';
import type { WhitelistAddressForm } from '../core/WhitelistAddressForm';
import { useAddressScan } from '../utils/useAddressScan';
import { AddressScanField } from './AddressScanField';

export function WhitelistAddressField({ form }: { form: FormHandle<WhitelistAddressForm> }) {
  const { t } = useTranslation();
  const onScan = useAddressScan((text) => form.setFieldValue('address', addressFromScan(text)));
  return (
    <AddressScanField
      {...useFormTextInput({ form, name: 'address' })}
      label={t('whitelist.add.address')}
      onScan={onScan}
      scanTestID="WhitelistScan"
      testID="WhitelistAddressInput"
    />
  );
}
