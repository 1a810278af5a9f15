/*
 * Shows the current anti-phishing code and, to users with two-factor authentication, the form
 * around it. The login state, the user and the info query together decide what appears: not
 * authorized, loading, failed or ready. The heading and the code's state are built once and placed
 * in whichever layout applies.
 */
import { TwoFaRequired } from '#/features/twoFa/components/TwoFaRequired';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  LoadFailed,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AntiPhishingForm } from '../components/antiPhishing/AntiPhishingForm';
import { AntiPhishingMainCode } from '../components/antiPhishing/AntiPhishingMainCode';
import { AntiPhishingMainToolbarActions } from '../components/antiPhishing/AntiPhishingMainToolbarActions';
import { AntiPhishingMainWarning } from '../components/antiPhishing/AntiPhishingMainWarning';
import { antiPhishingInfoQuery } from '../core/api/antiPhishing';

/** The word by which the user knows genuine e-mails. */
export function AntiPhishingMainScreen() {
  const navigation = useNavigation();
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  const { data: info, isError, refetch } = useQuery(antiPhishingInfoQuery());
  // Placed before the early returns so that the hook runs on every render; the toolbar actions are
  // therefore set in the loading and failed states too.
  useNavigationOptions(navigation, {
    headerRight: systemHeaderPart(<AntiPhishingMainToolbarActions />),
  });

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // The user is needed as well as the info, since the enrolment check and the form both take it. A
  // failed info query therefore still shows loading until the user is there.
  if (!user || (!info && !isError)) return <ScreenStateLoading />;

  const header = (
    <PageHeading description={t('antiPhishing.main.desc')} title={t('antiPhishing.main.title')} />
  );
  // Only a failed query gets here without info. Older info that is still held wins over an error
  // and is shown as usual.
  if (!info) {
    return (
      <Screen testID={name}>
        <Screen.Content withRefresh>
          {header}
          <LoadFailed onRetry={refetch} title={t('antiPhishing.main.failed')} />
        </Screen.Content>
      </Screen>
    );
  }
  const state = (
    <>
      {header}
      <AntiPhishingMainWarning info={info} />
      <AntiPhishingMainCode info={info} />
    </>
  );
  // For an enrolled user the form stands where `Screen.Content` otherwise would and wraps the same
  // state. Others see the state followed by the two-factor prompt, with no form.
  return (
    <Screen testID={name}>
      {twoFaIsEnrolled(user) ? (
        <AntiPhishingForm user={user}>{state}</AntiPhishingForm>
      ) : (
        <Screen.Content withRefresh>
          {state}
          <TwoFaRequired style={{ paddingTop: SPACE.l }} />
        </Screen.Content>
      )}
    </Screen>
  );
}
