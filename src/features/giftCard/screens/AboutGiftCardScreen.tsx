/*
 * Shows one gift card brand and collects the amount and country of an order. The screen loads the
 * brand by the slug in the route and passes it to a form, which offers either fixed amounts or a
 * free input. The form's amount is the single source for both the marked cell and the submitted
 * value. A valid submit with a country moves on to the payment screen with the complete order;
 * nothing is bought here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { VerificationAlert } from '#/features/kyc/components/VerificationGate';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonSimple,
  FieldText,
  FormFieldInputSimple,
  type FormHandle,
  FormSubmitButton,
  Pressable,
  RADIUS,
  ResultNotFound,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAvailable,
  ScreenStateResult,
  SPACE,
  Styles,
  Text,
  useForm,
  useFormValue,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { CountrySelect } from '../components/countrySelects';
import { GiftCardPicture, TwoFaNeededWarning } from '../components/GiftCardPicture';
import { type GiftCardBrand, giftCardBrandQuery } from '../core/api/giftCardCatalogue';
import { type GiftCardAmountForm, giftCardAmountLimits, schema } from '../core/giftCardAmountForm';

type Form = FormHandle<GiftCardAmountForm>;

type GiftCardAmountsProps = {
  amounts: string[];
  onAmountSelected: (amount: string) => void;
  selectedAmount: string;
  ticker: string;
};

/**
 * Amounts are compared as strings, so "50" and "50.00" would be different choices. The match holds
 * because a press hands back the very string from the list, and that string is also the key, so
 * the list must not repeat an amount.
 */
function GiftCardAmounts({
  amounts,
  onAmountSelected,
  selectedAmount,
  ticker,
}: GiftCardAmountsProps) {
  const styles = useStyles(sheet);
  return (
    <View role="radiogroup" style={styles.cells}>
      {amounts.map((amount) => (
        <Pressable
          key={amount}
          accessibilityRole="radio"
          aria-checked={amount === selectedAmount}
          onPress={() => onAmountSelected(amount)}
          style={[styles.cell, amount === selectedAmount && styles.selected]}
          testID={`GiftCardAmount/${amount}`}
        >
          <Text variant="h5">{`${amount} ${ticker}`}</Text>
        </Pressable>
      ))}
    </View>
  );
}

type GiftCardAmountInputProps = { form: Form; high?: string; low?: string; ticker: string };

/**
 * Typing is held to two decimals, while the limits below the field are only displayed: an amount
 * beyond them can be typed and is left to the validation on submit. A limit that is missing gets
 * no text.
 */
function GiftCardAmountInput({ form, high, low, ticker }: GiftCardAmountInputProps) {
  const styles = useStyles(sheet);
  return (
    <View>
      <FormFieldInputSimple
        filter="decimal"
        form={form}
        label={t('global.amountOfMoney')}
        maxPrec={2}
        name="amount"
        placeholder="0"
        size="l"
        testID="AmountInput"
      >
        <FieldText>{ticker}</FieldText>
      </FormFieldInputSimple>
      <View style={styles.limits}>
        {low && (
          <Text variant="body-s">
            {t('giftcard.amount.min', { value: formatMoney(low, ticker) })}
          </Text>
        )}
        {high && (
          <Text variant="body-s">
            {t('giftcard.amount.max', { value: formatMoney(high, ticker) })}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * An empty list of amounts means that the user types one; otherwise only the listed ones can be
 * chosen. The rest props carry the form, the limits and the ticker to the input.
 */
function GiftCardAmountSection({
  amounts,
  onAmountSelected,
  selectedAmount,
  ...input
}: GiftCardAmountsProps & GiftCardAmountInputProps) {
  if (amounts.length === 0) return <GiftCardAmountInput {...input} />;
  return (
    <View style={{ gap: SPACE.s }}>
      <Text variant="h4">{t('giftcard.amount.title')}</Text>
      <GiftCardAmounts
        amounts={amounts}
        onAmountSelected={onAmountSelected}
        selectedAmount={selectedAmount}
        ticker={input.ticker}
      />
    </View>
  );
}

/**
 * The country is looked up on each render from the stored code. With one country in the list the
 * code is ignored; with several, a code that none of them has leaves the country undefined, which
 * disables the submit button and changes its text to a request to choose.
 */
function BrandForm({ brand, countryCode }: { brand: GiftCardBrand; countryCode?: string }) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  const { countries, currency, prices } = brand;
  // The route's country is only the starting value; afterwards the user's choice counts.
  const [code, setCode] = useState(countryCode);
  // A card works in one country, so among several none is chosen for the user.
  const country = countries.find((each) => countries.length === 1 || each.country.code === code);

  // With amounts "25" and "50" the form starts at "25", so a cell is marked from the start; with
  // none it starts empty. The limits are form values too, which brings them to the schema together
  // with the amount.
  const defaultValues: GiftCardAmountForm = {
    amount: prices.amounts[0] ?? '',
    ...giftCardAmountLimits(brand),
  };
  const form = useForm({
    defaultValues,
    validators: { onSubmit: schema },
    // The order takes the whole brand and country, so the payment screen can show them without
    // asking the catalogue again. The check also stops a submit that does not come through the
    // disabled button.
    onSubmit: ({ value: { amount } }) => {
      if (country) navigation.navigate('GiftCardPayment', { order: { amount, brand, country } });
    },
  });
  // Subscribes to the amount, so that a press on a cell, which only writes to the form, also moves
  // the mark.
  const amount = useFormValue(form, ({ values }) => values.amount);

  return (
    <Screen testID="GiftCardAbout">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <GiftCardPicture image={brand.image} />
        <VerificationAlert direction="withdraw" />
        <View style={{ gap: SPACE.xs }}>
          <Text.Heading>{brand.name}</Text.Heading>
          <Text>{brand.description}</Text>
        </View>
        <CountrySelect
          countries={countries}
          country={country}
          onSelect={(chosen) => setCode(chosen.country.code)}
        />
        <GiftCardAmountSection
          {...prices}
          form={form}
          onAmountSelected={(chosen) => form.setFieldValue('amount', chosen)}
          selectedAmount={amount}
          ticker={currency}
        />
        {user && !twoFaIsEnrolled(user) && <TwoFaNeededWarning />}
      </Screen.Content>
      <Screen.ButtonContainer>
        {isLoggedIn ? (
          <FormSubmitButton
            disabled={!country}
            form={form}
            testID="Submit"
            text={t(country ? 'global.action.continue' : 'giftCard.create.selectCountry')}
          />
        ) : (
          <ButtonSimple
            onPress={() => navigation.navigate('Login')}
            testID="Login"
            text={t('giftcard.about.login')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * A loaded brand is shown before any error is looked at, so a failed refetch does not take the
 * form away. The key compares slug, currency and prices by content: a refetch that changes only
 * the description keeps the user's input, while new prices mount a fresh form with the first
 * amount and the route's country.
 */
export function AboutGiftCardScreen() {
  const { country, slug } = useRoute<'GiftCardAbout'>().params;
  const isOff = featureIsDisabled(useAppFeatures().giftCard);
  // While the feature is off the query stays disabled and would never settle, which is why that
  // case is answered before the loading state.
  const { data: brand, error, refetch } = useQuery(giftCardBrandQuery(slug), { enabled: !isOff });
  if (isOff) return <ScreenStateNotAvailable feature="giftCard" />;
  // Other prices make another form.
  if (brand)
    return (
      <BrandForm
        key={JSON.stringify([slug, brand.currency, brand.prices])}
        brand={brand}
        countryCode={country}
      />
    );
  if (!error) return <ScreenStateLoading />;
  // A brand that does not exist gets its own result without a retry, since asking again would not
  // help.
  if (apiErrorIsNotFound(error)) {
    return <ScreenStateResult Result={ResultNotFound} title={t('giftcard.about.notFound')} />;
  }
  return <ScreenStateFailed onRetry={refetch} title={t('giftcard.owned.infoFailed')} />;
}

/**
 * At a basis of 30 percent at most three cells fit in a row, and growth fills what is left: a cell
 * alone in the last row takes its full width.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  cells: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.m },
  cell: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderColor: color.border,
    borderRadius: RADIUS.m,
    borderWidth: 1,
    flexBasis: '30%',
    flexGrow: 1,
    height: 48,
    justifyContent: 'center',
  },
  selected: { backgroundColor: color.accentBlueA20, borderColor: color.accentBlue },
  limits: { flexDirection: 'row', justifyContent: 'space-between' },
}));
