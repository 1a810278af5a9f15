import { type FormHandle, useFormTextInput } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { WhitelistAddressForm } from '../core/WhitelistAddressForm';
import { AddressScanField } from './AddressScanField';

export function WhitelistAddressField({ form }: { form: FormHandle<WhitelistAddressForm> }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <AddressScanField
      {...useFormTextInput({ form, name: 'address' })}
      label={t('whitelist.add.address')}
      onScan={() => navigation.navigate('AddAddressScan')}
      scanTestID="WhitelistScan"
      testID="WhitelistAddressInput"
    />
  );
}
