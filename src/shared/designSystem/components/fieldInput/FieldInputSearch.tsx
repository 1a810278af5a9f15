import Search from 'lucide-react-native/icons/search';
import { FieldBody } from '../field/FieldBody';
import { FieldButtonClear } from '../field/FieldButtonClear';
import { FieldContainer } from '../field/FieldContainer';
import { FieldError } from '../field/FieldError';
import { FieldIcon } from '../field/FieldIcon';
import { FieldInput } from '../field/FieldInput';
import type { FieldTextInputProps } from './fieldProps';

export type FieldInputSearchProps = Omit<FieldTextInputProps, 'label'> & {
  /** Told after the clear button has emptied the field. */
  onClear?: () => void;
  willNeverError?: boolean;
};

export function FieldInputSearch({
  disabled,
  error,
  onClear,
  size = 'l',
  style,
  testID = 'SearchInput',
  willNeverError = true,
  ...input
}: FieldInputSearchProps) {
  return (
    <FieldContainer disabled={disabled} error={error} size={size} style={style} testID={testID}>
      <FieldBody>
        <FieldIcon Icon={Search} />
        <FieldInput returnKeyType="search" {...input} testID="FieldInput" />
        <FieldButtonClear onPress={onClear} value={input.value} />
      </FieldBody>
      {!willNeverError && <FieldError />}
    </FieldContainer>
  );
}
