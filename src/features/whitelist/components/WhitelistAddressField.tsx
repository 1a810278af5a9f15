/*
 * Binds an address input with a scan button to the form's address field, so typing and scanning
 * fill the same value.
 */
import { AddressScanField } from '#/features/scanner/components/AddressScanField';
import { addressFromScan } from '#/features/scanner/core/addressFromScan';
import { useAddressScan } from '#/features/scanner/utils/useAddressScan';
import { type FormHandle, useFormTextInput } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { WhitelistAddressForm } from '../core/WhitelistAddressForm';

export function WhitelistAddressField({ form }: { form: FormHandle<WhitelistAddressForm> }) {
  // The scanned text goes through addressFromScan first, and the result replaces whatever was in
  // the field.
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
