import { type FormHandle, useFormTextInput } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { AddressScanField } from '../../scanner/components/AddressScanField';
import { addressFromScan } from '../../scanner/core/addressFromScan';
import { useAddressScan } from '../../scanner/utils/useAddressScan';
import type { WhitelistAddressForm } from '../core/WhitelistAddressForm';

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
