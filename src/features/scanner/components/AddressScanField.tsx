import ScanLine from 'lucide-react-native/icons/scan-line';
import type { TextInputProps } from 'react-native';
import { inputEnter } from '#/platform/fieldOrder';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  FieldBody,
  FieldButtonPaste,
  FieldContainer,
  FieldError,
  FieldHeading,
  FieldInput,
  type FieldInputProps,
} from '#/shared/designSystem';
import { fieldAreaStyles } from '#/shared/designSystem/components/fieldInput/FieldInputArea';
import { t } from '#/shared/localization/t';
import { copiedCodeRead } from '#/shared/other/core/copiedCodeRead';

type AddressScanFieldProps = FieldInputProps & {
  error?: string;
  label: string;
  onScan: () => void;
  scanLabel?: string;
  scanTestID?: string;
};

/** The platform takes the focus from a field of several lines that Enter sends, also when that is refused. */
const enterPress: TextInputProps['onKeyPress'] = (event) => {
  const { isComposing, key, keyCode, shiftKey } = event.nativeEvent as unknown as KeyboardEvent;
  // Safari tells the key that ends a composition only by this code.
  if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229) return;
  event.preventDefault();
  inputEnter(event.target);
};

/** Takes a typed, pasted or scanned address, and shows all of it for the user to compare. */
export function AddressScanField({
  error,
  label,
  onScan,
  scanLabel,
  scanTestID = 'Scan',
  ...input
}: AddressScanFieldProps) {
  return (
    <FieldContainer error={error} size="l">
      <FieldHeading label={label} />
      <FieldBody style={fieldAreaStyles.body}>
        <FieldInput
          placeholder={t('whitelist.add.addressPlaceholder')}
          textRead={copiedCodeRead}
          {...input}
          autoCapitalize="none"
          autoCorrect={false}
          blurOnSubmit
          multiline
          onKeyPress={enterPress}
          style={fieldAreaStyles.input}
        />
        <FieldButtonPaste />
        <ButtonIcon
          accessibilityLabel={scanLabel ?? t('whitelist.add.scan')}
          Button={ButtonPlainPrimary}
          Icon={ScanLine}
          onPress={onScan}
          testID={scanTestID}
        />
      </FieldBody>
      <FieldError />
    </FieldContainer>
  );
}
