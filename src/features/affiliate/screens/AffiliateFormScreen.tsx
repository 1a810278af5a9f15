/*
 * Takes an applicant through three steps: personal data, countries and social media. The values of
 * the first two are kept in state, and which of them are set decides the step shown. The last step
 * joins all three into one request. When it succeeds, a flag in the affiliate store is set, and
 * the screen, which watches that flag, shows the pending state instead of the form.
 */
import { useState } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import { ScreenStateLoading, toastErrorShow, useStore, useZodForm } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AffiliateGate } from '../components/affiliateStates';
import { AffiliateStatusCountries } from '../components/application/AffiliateStatusCountries';
import { AffiliateStatusRegister } from '../components/application/AffiliateStatusRegister';
import { AffiliateStatusSocialMedia } from '../components/application/AffiliateStatusSocialMedia';
import { AffiliateStatusPending } from '../components/application/ApplicationStep';
import {
  type AffiliateRegisterCountries,
  type AffiliateRegisterData,
  type AffiliateSocialValues,
  affiliateCountriesSchema,
  affiliateLeadFields,
  affiliatePersonalSchema,
  affiliateSalesRequest,
  affiliateSchema,
  ContactType,
} from '../core/affiliateApplication';
import { affiliateStore, affiliateStoreActions } from '../core/affiliateStore';
import { analyticsCaptureRegistrationStepClick } from '../utils/analytics/affiliateCapture';

/** The three forms live here, so that going back keeps their entries. */
function Application() {
  const department = useRoute<'AffiliateForm'>().params?.o;
  const user = useUser().data;
  const [person, setPerson] = useState<AffiliateRegisterData>();
  const [countries, setCountries] = useState<AffiliateRegisterCountries>();

  // Without a user the account's fields start empty, as they do for a guest.
  const personalForm = useZodForm(affiliatePersonalSchema, {
    defaultValues: {
      accountUsername: user?.nickname ?? '',
      contact: ContactType.Telegram,
      email: user?.email ?? '',
      fullName: '',
      lastName: '',
      phone: '',
    },
  });
  const countriesForm = useZodForm(affiliateCountriesSchema, {
    defaultValues: { residenceCountryCode: user?.country ?? '', marketingCountryCodes: [] },
  });
  const socialForm = useZodForm(affiliateSchema, {
    defaultValues: {
      address: '',
      avgReachPosts: '',
      contentType: '',
      items: [],
      numOfSubscribers: '',
    },
  });

  // Back is intercepted only once the first step is done, and undoes one step at a time. With both
  // values set it clears the countries, which shows the second step; the next press clears the
  // person, which shows the first and ends the interception.
  useNavigationBackIntercept(person !== undefined, () =>
    countries ? setCountries(undefined) : setPerson(undefined),
  );

  // The returns stand below all the hooks, because each render has to call the same ones.
  if (!person) return <AffiliateStatusRegister {...personalForm} onPressRegister={setPerson} />;
  if (!countries) return <AffiliateStatusCountries {...countriesForm} onNext={setCountries} />;

  // The failure handler is the second argument of `then`, so it answers for the request and not
  // for an error thrown by the success handler. A failed request ends in a toast and a resolved
  // promise; the steps and forms stay as they are, and the applicant can send again.
  const handleSendRequest = (social: AffiliateSocialValues) =>
    affiliateSalesRequest(affiliateLeadFields({ countries, department, person, social })).then(
      () => {
        analyticsCaptureRegistrationStepClick({ step: 'socialData' });
        affiliateStoreActions().setSendForm(true);
      },
      () => void toastErrorShow(t('affiliateProgram.sendFailed')),
    );
  return <AffiliateStatusSocialMedia {...socialForm} onSend={handleSendRequest} />;
}

/** The application to the affiliate programme. Guests may send one too. */
export function AffiliateFormScreen() {
  const isSent = useStore(affiliateStore, ({ isSendForm }) => isSendForm);
  const isLoggedIn = useIsLoggedIn();
  const { isLoading } = useUser();
  // The sent flag is asked before the loading state, so a user who is still loading doesn't hide
  // it.
  if (isSent) return <AffiliateStatusPending />;
  // What the account knows is filled in.
  if (isLoggedIn && isLoading) return <ScreenStateLoading />;
  return (
    <AffiliateGate isPublic>
      <Application />
    </AffiliateGate>
  );
}
