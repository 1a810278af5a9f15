/*
 * Builds the verification screen: the residence field on top and a card for each tier on offer.
 * The tiers come from a live query and are narrowed to the wanted feature; the full list is still
 * passed down, as the country on record and the verified state are looked up in all tiers.
 * Starting a tier submits one shared form, and an invalid submit scrolls back up to the country.
 * In the sign-up flow, buttons below lead on to securing the account or to the home screen.
 */
import { useEffect, useRef } from 'react';
import { type ScrollView, View } from 'react-native';
import { CountrySelect } from '#/shared/api/core/countries/CountrySelect';
import { countriesQuery } from '#/shared/api/core/countries/countriesQuery';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonSecondary,
  ButtonSimple,
  type FieldDropListProps,
  formErrorForField,
  LoadAbsent,
  modalPresent,
  ResultSimple,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  useFormField,
  useFormState,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { envVersionLessThan } from '#/shared/env/core/envVersion';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { UpdateAppModal } from '#/shared/other/appUpdate/UpdateAppModal';
import { useAppVersion } from '#/shared/other/codePush/useAppVersion';
import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { kycTierListQuery } from '../core/api/kycTiers';
import { KycTierStatus } from '../core/kycEnums';
import {
  type KycTier,
  kycTierCanStart,
  kycTierForStatus,
  kycTierIsGatedByAppUpdate,
  kycTiersForFeature,
} from '../core/kycTier';
import { kycCaptureStart, kycCaptureVerificationCountry } from '../utils/analytics/kycCapture';
import { type KycForm, useKycForm } from '../utils/useKycForm';
import { KycTierCard } from './tier/KycTierCard';

/**
 * The form supplies the value and the handler, so callers can't pass their own under these names.
 */
type KycCountrySelectProps = Omit<FieldDropListProps, 'value' | 'onPress'> & { form: KycForm };

/** The country of residence, among those whose residents can be verified. */
function KycCountrySelect({ form, ...props }: KycCountrySelectProps) {
  // Reads and writes the same `country` field that `TierList` fills in from the record.
  const field = useFormField({ form, name: 'country' });
  return (
    <CountrySelect
      error={formErrorForField(field.errors)}
      filterFn={({ kycAllowed }) => kycAllowed}
      onValueChange={(country) => {
        // The whole country object goes into the form; `start` later reads its `code` for
        // analytics.
        field.handleChange(country);
        kycCaptureVerificationCountry(country.alpha3code);
      }}
      placeholder={t('kyc.dialog.not_started.residency.placeholder')}
      value={field.value}
      {...props}
    />
  );
}

/** Leads a new user on to securing the account: the logout time first, then the second factor. */
function WelcomeCompleteButton() {
  // An `autoexit` of exactly 1 leads to the second factor. Any other value, and a user that hasn't
  // loaded yet, leads to the logout time.
  const navigation = useNavigation();
  const user = useUser().data;
  return (
    <ButtonSimple
      onPress={() => navigation.navigate(user?.autoexit === 1 ? 'Account2FA' : 'WelcomeLogoutTime')}
      testID="Security"
      text={t('kyc.dialog.checking.button')}
    />
  );
}

type KycScreenContentProps = {
  /** The product that the user wants to be verified for. */
  feature?: string;
  testID: string;
  /** The last step of signing up: there is no screen to go back to. */
  welcomeFlow?: boolean;
};

/** A whole screen on which the user gives their residence and passes a tier. */
export function KycScreenContent({ feature, testID, welcomeFlow }: KycScreenContentProps) {
  const isLoggedIn = useIsLoggedIn();
  const { data: tiers, error, refetch } = useQueryRealtime(kycTierListQuery());
  // Held here because the scroll view belongs to this component, while the failed submit that
  // needs it happens in `TierList`.
  const scroll = useRef<ScrollView>(null);
  // Stays below the hooks, which have to run in the same order on each render.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;

  // Stays `undefined` until the tiers have loaded. An empty list is something else: it means
  // loaded, with nothing for this feature.
  const offered = tiers && kycTiersForFeature(tiers, feature);
  // One completed tier among those offered is enough for 'done', even if others are still open.
  // While loading, the heading is 'open'.
  const heading = offered && kycTierForStatus(offered, KycTierStatus.Completed) ? 'done' : 'open';
  // There are three cases below the heading: cards, a note that nothing is offered, or the loading
  // and failure state. `TierList` is mounted only with at least one offered tier, and it relies on
  // that.
  return (
    <Screen testID={testID}>
      <Screen.Content ref={scroll} withRefresh>
        <PageHeading
          description={t(`kyc.screen.${heading}.text`)}
          title={t(`kyc.screen.${heading}.title`)}
        />
        {tiers && offered?.length ? (
          <TierList
            offered={offered}
            onCountryMissing={() => scroll.current?.scrollTo({ y: 0 })}
            tiers={tiers}
          />
        ) : (
          <View style={styles.centred}>
            {tiers && <ResultSimple title={t('kyc.screen.empty')} />}
            {!tiers && <LoadAbsent query={{ error, refetch }} title={t('kyc.screen.failed')} />}
          </View>
        )}
      </Screen.Content>
      {welcomeFlow && <WelcomeButtons tiers={tiers} />}
    </Screen>
  );
}

/**
 * `offered` is what gets a card; `tiers` is the whole list, and serves for looking things up.
 */
type TierListProps = { tiers: KycTier[]; offered: KycTier[]; onCountryMissing: () => void };

function TierList({ tiers, offered, onCountryMissing }: TierListProps) {
  // One form serves all cards. The country field is at the top, so a submit that fails there
  // scrolls it into view.
  const form = useKycForm({ onSubmitInvalid: onCountryMissing });
  const { isSubmitting } = useFormState(form);
  const { data: user } = useUser();
  const minVersion = useFirebaseAppConfig().data?.fiatTierMinAppVersion;
  const { native } = useAppVersion();

  // Searched in all tiers, as the country may have been recorded with a tier that isn't offered
  // for this feature.
  const codeOnRecord = tiers.find(({ state }) => state.country)?.state.country;
  // A recorded country counts only if its residents can be verified. Otherwise the field stays
  // empty and the user has to choose.
  const onRecord = useQuery(countriesQuery()).data?.find(
    ({ code, kycAllowed }) => kycAllowed && code === codeOnRecord,
  );
  // The countries may arrive after the user has made a choice, so the field is filled only while
  // it is empty.
  useEffect(() => {
    if (onRecord && !form.getFieldValue('country')) form.setFieldValue('country', onRecord);
  }, [form, onRecord]);

  // The order matters: an outdated app is stopped first, so a start that can't happen is neither
  // captured nor submitted.
  const start = (tier: KycTier) => {
    // If either version is unknown, the app isn't held to be outdated and the tier can be started.
    const isOutdated = minVersion && native && envVersionLessThan(native, minVersion);
    if (isOutdated && kycTierIsGatedByAppUpdate(tier.id)) {
      void modalPresent(UpdateAppModal);
      return;
    }
    // The total counts the offered tiers, while `isVerified` looks at all of them. The country on
    // record goes before the one chosen in the form.
    kycCaptureStart({
      availableTiersTotal: offered.length,
      isVerified: kycTierForStatus(tiers, KycTierStatus.Completed) !== undefined,
      selectedTierId: tier.id,
      tierCountry: codeOnRecord ?? form.getFieldValue('country')?.code,
    });
    // The tier goes along with the submit, since the shared form doesn't know which card was
    // pressed. The result is returned so that the card can wait for it.
    return form.handleSubmit(tier);
  };

  // Open are the tiers that are under way; without any, the first one to be done.
  const underWay = offered.filter(
    ({ state: { status } }) =>
      status !== KycTierStatus.NotStarted && status !== KycTierStatus.Completed,
  );
  // Depends on the user's flow too, so it may change once the user has loaded. Without such a tier
  // the country field isn't shown, as there is nothing to start.
  const next = offered.find((tier) => kycTierCanStart(tier, user?.kycFlow));
  // With the statuses Completed, Submitted and NotStarted, just the second card is open. With
  // Completed and NotStarted, it is the second if it can start. When no tier can start, the first
  // card is opened, so there is always one open at first.
  const open = underWay.length > 0 ? underWay : [next ?? offered[0]];
  // `isBusy` goes to all the cards, because they share one form and a second start has to wait for
  // the first.
  return (
    <>
      {next && (
        <KycCountrySelect
          form={form}
          label={t('kyc.screen.residence')}
          size="l"
          testID="KycCountry"
        />
      )}
      <View style={styles.tiers}>
        {offered.map((tier) => (
          <KycTierCard
            initialIsOpen={open.includes(tier)}
            isBusy={isSubmitting}
            key={tier.id}
            onStart={() => start(tier)}
            tier={tier}
          />
        ))}
      </View>
    </>
  );
}

/**
 * The list defaults to empty, so the buttons work before the tiers have loaded or when loading
 * fails: the user can still leave for later.
 */
function WelcomeButtons({ tiers = [] }: { tiers: KycTier[] | undefined }) {
  const navigation = useNavigation();
  // Looks at all tiers, not at those for a feature. A submitted tier is enough to go on, without
  // waiting for its approval.
  const handedIn =
    kycTierForStatus(tiers, KycTierStatus.Submitted) ??
    kycTierForStatus(tiers, KycTierStatus.Completed);
  const later = () => {
    // The home screen would ask the same at once.
    generalStoreActions().setIsVerificationModalShown(true);
    // Replaces the screen instead of pushing, so that going back from the home screen doesn't
    // return to this step.
    navigation.replace('Tabs');
  };
  return (
    <Screen.ButtonContainer>
      {handedIn && <WelcomeCompleteButton />}
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={later}
        testID="KycLater"
        text={t('kyc.screen.later')}
      />
    </Screen.ButtonContainer>
  );
}

/**
 * `centred` grows to fill the space left under the heading, so the empty and failed states sit in
 * its middle.
 */
const styles = Styles.create({
  centred: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  tiers: { gap: SPACE.m, marginTop: SPACE.xs },
});
