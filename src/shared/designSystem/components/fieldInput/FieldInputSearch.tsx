/*
 * Shows a search input with a clear button and reacts to its text: once `value` changes, an effect
 * scrolls to the results and listens for how many were found, which is then announced.
 */
import Search from 'lucide-react-native/icons/search';
import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import { announce } from '#/platform/announced';
import { scrollToFound } from '#/platform/scrollToFound';
import { foundListen } from '#/platform/searchFound';
import { t } from '#/shared/localization/t';
import { FieldBody } from '../field/FieldBody';
import { FieldButtonClear } from '../field/FieldButtonClear';
import { FieldContainer } from '../field/FieldContainer';
import { FieldError } from '../field/FieldError';
import { FieldIcon } from '../field/FieldIcon';
import { FieldInput } from '../field/FieldInput';
import { useRefMerged } from '../scroll/useRefMerged';
import type { FieldTextInputProps } from './fieldProps';

export type FieldInputSearchProps = Omit<FieldTextInputProps, 'label'> & {
  /** Told after the clear button has emptied the field. */
  onClear?: () => void;
  /**
   * True unless given, unlike in `FieldInputSimple`.
   */
  willNeverError?: boolean;
};

/**
 * A text is passed on as it is and 3 becomes a count, while `Infinity` or `NaN` gets the wording
 * without a number.
 */
function foundText(found: number | string): string {
  if (typeof found === 'string') return found;
  return Number.isFinite(found)
    ? t('field.search.found', { count: found })
    : t('field.search.someFound');
}

export function FieldInputSearch({
  disabled,
  error,
  onClear,
  size = 'l',
  style,
  testID = 'SearchInput',
  willNeverError = true,
  ref,
  value,
  ...input
}: FieldInputSearchProps) {
  const field = useRef<TextInput>(null);
  // The effect needs the input itself and the caller may hold a `ref` too, so one merged ref
  // serves both.
  const refMerged = useRefMerged(field, ref);
  // Starts as the first value, so a field that opens already filled in neither scrolls nor
  // announces.
  const searched = useRef(value);
  useEffect(() => {
    if (searched.current === value) return;
    searched.current = value;
    scrollToFound(field.current);
    // The result goes back to React as the effect's cleanup, which ends the listening before the
    // next value or on unmount. An emptied field scrolls but doesn't listen.
    if (value) return foundListen(field.current, (found) => announce(foundText(found)));
  }, [value]);
  return (
    <FieldContainer disabled={disabled} error={error} size={size} style={style} testID={testID}>
      <FieldBody>
        <FieldIcon Icon={Search} />
        <FieldInput
          returnKeyType="search"
          {...input}
          ref={refMerged}
          testID="FieldInput"
          value={value}
        />
        <FieldButtonClear onPress={onClear} value={value} />
      </FieldBody>
      {!willNeverError && <FieldError />}
    </FieldContainer>
  );
}
