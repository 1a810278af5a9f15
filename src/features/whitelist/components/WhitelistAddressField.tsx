import ScanLine from 'lucide-react-native/icons/scan-line';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  FieldBody,
  FieldButtonPaste,
  FieldContainer,
  FieldError,
  FieldHeading,
  FieldInput,
  type FormHandle,
  useFormTextInput,
} from '#/shared/designSystem';
import { fieldAreaStyles } from '#/shared/designSystem/components/fieldInput/FieldInputArea';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { WhitelistAddressForm } from '../core/WhitelistAddressForm';

/** Takes a typed, pasted or scanned address, and shows all of it for the user to compare. */
export function WhitelistAddressField({ form }: { form: FormHandle<WhitelistAddressForm> }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { error, ...input } = useFormTextInput({ form, name: 'address' });
  return (
    <FieldContainer error={error} size="l">
      <FieldHeading label={t('whitelist.add.address')} />
      <FieldBody style={fieldAreaStyles.body}>
        <FieldInput
          {...input}
          autoCapitalize="none"
          autoCorrect={false}
          multiline
          placeholder={t('whitelist.add.addressPlaceholder')}
          spellCheck={false}
          style={fieldAreaStyles.input}
          testID="WhitelistAddressInput"
        />
        <FieldButtonPaste />
        <ButtonIcon
          accessibilityLabel={t('whitelist.add.scan')}
          Button={ButtonPlainPrimary}
          Icon={ScanLine}
          onPress={() => navigation.navigate('AddAddressScan')}
          testID="WhitelistScan"
        />
      </FieldBody>
      <FieldError />
    </FieldContainer>
  );
}
