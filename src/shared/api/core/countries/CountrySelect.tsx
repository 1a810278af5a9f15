/*
 * A form field that shows the chosen country and opens the selection modal when pressed. It keeps
 * no value of its own: the choice goes to onValueChange, and the parent has to pass it back as
 * value for the field to show it.
 */
import {
  FieldDropList,
  type FieldDropListProps,
} from '#/shared/designSystem/components/fieldInput/FieldDropList';
import { modalLazy } from '#/shared/designSystem/store/modal/modalLazy';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { CountryFlag } from './CountryFlag';
import type { CountrySelectPayload } from './CountrySelectModal';
import type { Country } from './countriesQuery';

/**
 * The module is loaded through this import alone, as the payload import above is a type and
 * vanishes on compiling.
 */
const CountrySelectModal = modalLazy(() =>
  import('./CountrySelectModal').then((m) => m.CountrySelectModal),
);

type CountrySelectProps = Omit<FieldDropListProps, 'value' | 'onPress' | 'children'> &
  Pick<CountrySelectPayload, 'filterFn'> & {
    value?: Country | null;
    onValueChange: (country: Country) => void;
  };

/** A form's field for a country. */
export function CountrySelect({ value, onValueChange, filterFn, ...props }: CountrySelectProps) {
  const select = async () => {
    // If the modal's promise rejects, onValueChange is not called and the value stays.
    onValueChange(await modalPresent(CountrySelectModal, { filterFn, selectedValue: value?.id }));
  };

  return (
    <FieldDropList {...props} onPress={select} value={value?.name}>
      {value && <CountryFlag code={value.code} />}
    </FieldDropList>
  );
}
