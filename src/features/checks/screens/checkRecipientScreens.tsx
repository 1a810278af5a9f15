// Who gets a check's money, and on which network.

import { useState } from 'react';
import { View } from 'react-native';
import { CountryFlag } from '#/shared/api/core/countries/CountryFlag';
import type { Country } from '#/shared/api/core/countries/countriesQuery';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  FieldDropList,
  FormFieldInputSimple,
  formErrorForField,
  modalLazy,
  modalPresent,
  ResultSimple,
  ScreenStateAbsent,
  SPACE,
  TabRadio,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CheckClaimGate } from '../components/CheckClaimGate';
import { CheckChoice, ChecksFormStep, ContinueButton } from '../components/ChecksFormStep';
import { type CheckNetwork, checkCurrencyNetworksQuery } from '../core/api/checkClaims';
import type { CheckDetails } from '../core/api/checks';
import { checkRecipientSchema } from '../core/checkForms';
import { checkAmountFormat, checkReceive, createFeesString } from '../core/checkRules';
import { ChecksWalletType } from '../core/checksEnums';
import {
  checksCaptureClaimNetworkClick,
  checksCaptureClaimRecipientAdd,
} from '../utils/checksCapture';

/**
 * The country list belongs to another feature and is imported through a dynamic `import`, so its
 * module isn't pulled in together with this screen.
 */
const AffiliateSelectCountryCodeModal = modalLazy(() =>
  import('#/features/affiliate/components/AffiliateSelectCountryCodeModal').then(
    (m) => m.AffiliateSelectCountryCodeModal,
  ),
);

/**
 * Shared by the first name, last name and exchange inputs, since `nameRender` builds all three.
 */
const NAME_LENGTH_MAX = 70;

/**
 * First of three claiming steps. It collects the recipient and passes everything on as route
 * params, and the following steps add to those params instead of keeping shared state.
 */
export function ChecksRecipientDetailsScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<'ChecksRecipientDetails'>();
  // The country is held twice: the whole object here, for the name, the flag and the modal's
  // preselection, and only its code in the form, for validation and submitting. `onCountry` is
  // what keeps the two in step, so any new way to set a country should go through it.
  const [country, setCountry] = useState<Country>();
  const form = useForm({
    defaultValues: {
      firstName: '',
      lastName: '',
      country: '',
      exchange: '',
      walletType: ChecksWalletType.SelfHosted as ChecksWalletType,
    },
    validators: { onSubmit: checkRecipientSchema },
    // What goes on is the output of `parse`, not the raw input, so any change the schema makes to
    // a value is carried along. `exchange` is split off first and put back only for an exchange
    // wallet. If the user types an exchange name and then switches to a self-hosted wallet, the
    // spread of `false` adds nothing and the name stays behind.
    onSubmit: ({ value }) => {
      const { exchange, ...recipient } = checkRecipientSchema.parse(value);
      const { walletType } = recipient;
      checksCaptureClaimRecipientAdd({ checkId: params.checkId, walletType });
      navigation.navigate('ChecksSelectNetwork', {
        ...params,
        ...recipient,
        ...(walletType === ChecksWalletType.Exchange && { exchange }),
      });
    },
  });
  // These two fields have no text input bound to the form, so their values and change handlers are
  // taken out by hand for the drop list and the tabs.
  const countryField = useFormField({ form, name: 'country' });
  const walletType = useFormField({ form, name: 'walletType' });

  // Runs only when the modal resolves with a country, so dismissing the modal leaves the earlier
  // choice as it was.
  const onCountry = (chosen: Country) => {
    setCountry(chosen);
    countryField.handleChange(chosen.code);
  };
  // A plain function that returns an element, not a component declared inside the render. A nested
  // component would have a new identity on every render, which would remount the input and lose
  // its focus. The field name also picks the label and the test id.
  const nameRender = (name: 'firstName' | 'lastName' | 'exchange') => (
    <FormFieldInputSimple
      autoCapitalize="words"
      form={form}
      label={t(`checks.recipient.${name}`)}
      maxLength={NAME_LENGTH_MAX}
      name={name}
      size="l"
      testID={`CheckRecipient/${name}`}
    />
  );

  return (
    <ChecksFormStep
      button={<ContinueButton form={form} />}
      step={[1, 3]}
      text={t('checks.recipient.text')}
      title={t('checks.recipient.title')}
    >
      <View>
        {nameRender('firstName')}
        {nameRender('lastName')}
        <FieldDropList
          error={formErrorForField(countryField.errors)}
          label={t('checks.recipient.country')}
          onPress={() =>
            modalPresent(AffiliateSelectCountryCodeModal, { selectedItem: country }).then(onCountry)
          }
          placeholder={t('country.select.title')}
          size="l"
          testID="CheckRecipient/country"
          value={country?.name}
        >
          {country && <CountryFlag code={country.code} />}
        </FieldDropList>
      </View>
      <TabRadio.Container
        onValueChange={walletType.handleChange}
        selectedValue={walletType.value}
        size="xl"
        style={{ marginBottom: SPACE.m }}
      >
        {[ChecksWalletType.SelfHosted, ChecksWalletType.Exchange].map((value) => (
          <TabRadio key={value} testID={`CheckWallet/${value}`} value={value}>
            <TabRadio.Title>{t(`checks.recipient.wallet.${value}`)}</TabRadio.Title>
          </TabRadio>
        ))}
      </TabRadio.Container>
      {walletType.value === ChecksWalletType.Exchange && nameRender('exchange')}
    </ChecksFormStep>
  );
}

/**
 * Second claiming step. Tapping a network both selects it and moves on, so this step has no
 * continue button.
 */
function NetworkStep({ check: { amount, id: checkId, ticker } }: { check: CheckDetails }) {
  const navigation = useNavigation();
  const { params } = useRoute<'ChecksSelectNetwork'>();
  // With `staleTime: 0` cached networks count as out of date at once, so opening the step fetches
  // the fees again. Networks from an earlier fetch can still show while that request runs.
  const {
    data: networks,
    isError,
    refetch,
  } = useQuery(checkCurrencyNetworksQuery(ticker), { staleTime: 0 });
  // Only marks the last network tapped. The next step gets its network through the route params,
  // not from here.
  const [chosen, setChosen] = useState<string>();

  // `code` is renamed to `network` because that is the name under which the event and the next
  // route expect it.
  const networkRender = ({ code: network, fixedFee, name, percentFee }: CheckNetwork) => {
    const fee = createFeesString(fixedFee, percentFee, ticker);
    // A falsy result, such as 0 or undefined, means that nothing would be left to receive. The
    // choice is then disabled and its text names only the fee, in place of the fee together with
    // the amount to receive.
    const receive = checkReceive(amount, fixedFee);
    const choose = () => {
      setChosen(network);
      checksCaptureClaimNetworkClick({ checkId, network });
      // The recipient's params are spread first, so the fee and network chosen here win over older
      // values of the same name. Both the formatted `fee` and the raw `fixedFee` go along.
      navigation.navigate('ChecksWalletAddress', { ...params, fee, fixedFee, network });
    };
    return (
      <CheckChoice
        key={network}
        disabled={!receive}
        isSelected={network === chosen}
        onPress={choose}
        testID={`CheckNetwork/${network}`}
        text={
          receive
            ? t('checks.network.terms', {
                fee,
                receive: checkAmountFormat({ amount: receive, ticker }),
              })
            : t('checks.network.tooDear', { fee })
        }
        title={name}
      />
    );
  };

  // Tests for missing data rather than for `isError`, so a failed refetch doesn't take away
  // networks that are already loaded. An empty array is truthy and passes this test; the message
  // for having no networks is rendered further down.
  if (!networks)
    return (
      <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('checks.network.failed')} />
    );
  return (
    <ChecksFormStep
      step={[2, 3]}
      text={t('checks.network.text', { ticker })}
      title={t('checks.network.title')}
    >
      <View role="radiogroup" style={{ gap: SPACE.m }}>
        {networks.map(networkRender)}
      </View>
      {networks.length === 0 && <ResultSimple title={t('checks.network.none', { ticker })} />}
    </ChecksFormStep>
  );
}

/**
 * The gate is applied again on this step because the params carry only the id, while the step
 * needs the check's amount and ticker.
 */
export function ChecksSelectNetworkScreen() {
  const { checkId } = useRoute<'ChecksSelectNetwork'>().params;
  return (
    <CheckClaimGate checkId={checkId}>{(check) => <NetworkStep check={check} />}</CheckClaimGate>
  );
}
