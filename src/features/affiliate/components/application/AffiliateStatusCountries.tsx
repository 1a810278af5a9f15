/*
 * Draws the step of the affiliate application that asks for one country of residence and for any
 * number of marketing countries. The values live in a form handed in by the parent, so this
 * component keeps no state of its own; the fields are read from and written to that form. Choosing
 * opens the country modal and stores just the code it returns, while names are looked up from the
 * shared country query for display.
 */
import X from 'lucide-react-native/icons/x';
import { CountryFlag } from '#/shared/api/core/countries/CountryFlag';
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonIcon,
  FieldDropList,
  modalPresent,
  NestedFlashList,
  Row,
  useSchemaField,
  type useZodForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { AffiliateRegisterCountries } from '../../core/affiliateApplication';
import { ApplicationStep, CountryModal } from './ApplicationStep';

type Values = AffiliateRegisterCountries;

/**
 * The parent creates the form and passes its parts as props, together with what to do once the
 * step is complete.
 */
type AffiliateStatusCountriesProps = ReturnType<typeof useZodForm<Values>> & {
  onNext: (countries: Values) => void;
};

/** Where the applicant lives, and where their audience does. */
export function AffiliateStatusCountries({
  form: { control },
  handleSubmit,
  onNext,
}: AffiliateStatusCountriesProps) {
  const countries = useQuery(countriesQuery()).data;
  const residence = useSchemaField<string, Values>({ control, name: 'residenceCountryCode' });
  const marketing = useSchemaField<string[], Values>({ control, name: 'marketingCountryCodes' });
  // Falls back to the code itself, so a row still has a label while the countries are loading or
  // when the code isn't in the list.
  const nameOf = (code: string) => countries?.find((each) => each.code === code)?.name ?? code;

  const residenceChoose = async () => {
    // If the modal rejects, the await throws and the line below isn't reached, so the earlier
    // choice stays.
    const { code } = await modalPresent(CountryModal, { selectedItem: { code: residence.value } });
    residence.handleChange(code);
  };
  const marketingAdd = async () => {
    // Opened without a selection, because each pick adds a country and doesn't replace one.
    const { code } = await modalPresent(CountryModal, {});
    // The set drops a repeated code and keeps the order of first choice: DE and FR plus DE again
    // stays DE, FR. The list below uses the codes as keys and removes by code, so both rely on
    // there being no duplicates. A new array is passed, and the current value isn't changed in
    // place.
    marketing.handleChange([...new Set([...marketing.value, code])]);
  };

  // The button goes through `handleSubmit`, so `onNext` gets the form's values and not the press
  // event. An empty residence code means nothing is chosen yet: the field then shows its
  // placeholder and no flag.
  return (
    <ApplicationStep onNext={handleSubmit(onNext)} step="countries">
      <FieldDropList
        error={residence.error?.message}
        label={t('affiliateProgram.countries.residence')}
        onPress={residenceChoose}
        placeholder={t('affiliateProgram.choose')}
        size="l"
        testID="ResidenceCountry"
        value={residence.value ? nameOf(residence.value) : undefined}
      >
        {residence.value !== '' && <CountryFlag code={residence.value} />}
      </FieldDropList>
      <FieldDropList
        error={marketing.error?.message}
        label={t('affiliateProgram.countries.marketing')}
        onPress={marketingAdd}
        placeholder={t('affiliateProgram.countries.add')}
        size="l"
        testID="MarketingCountries"
      />
      {marketing.value.length > 0 && (
        <Row.Container>
          <NestedFlashList
            data={marketing.value}
            keyExtractor={(code) => code}
            renderItem={({ item: code }) => (
              <Row>
                <Row.Item position="start">
                  <CountryFlag code={code} />
                  <Row.Title color="textHead">{nameOf(code)}</Row.Title>
                </Row.Item>
                <ButtonIcon
                  accessibilityLabel={t('affiliateProgram.remove', { name: nameOf(code) })}
                  Icon={X}
                  onPress={() =>
                    marketing.handleChange(marketing.value.filter((it) => it !== code))
                  }
                />
              </Row>
            )}
          />
        </Row.Container>
      )}
    </ApplicationStep>
  );
}
