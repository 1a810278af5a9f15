/*
 * Finds out whether the user's country has an offering of its own and shows an alert with a button
 * that opens it. The hook derives the type from the session settings and the remote config; a
 * caller renders the alert when there is a type and hands it over, and the alert then looks up the
 * matching link in the same config.
 */
import { authIsEuCountryCode } from '#/features/auth/core/authIsEuCountryCode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { AlertAccent, ButtonPlainLink, ButtonSimple, SPACE } from '#/shared/designSystem';
import { envAuth } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { COUNTRY_CODE_US } from '#/shared/other/core/constants/appConstants';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';

const HomeCountryAlertType = { Eu: 'eu', Us: 'us' } as const;
type HomeCountryAlertType = EnumValue<typeof HomeCountryAlertType>;

/** Which other offering is meant for the user's country, if there is one. */
export function useHomeCountryAlertType(): HomeCountryAlertType | undefined {
  const settings = useQuery(apiSettingsQuery()).data;
  const config = useFirebaseAppConfig().data;
  // The user's own country wins; the general `countryCode` serves while there is no user or the
  // user has none.
  const country = settings?.user?.country ?? settings?.countryCode;
  // Checked after both queries, because hooks have to run in the same order on every render.
  if (!envAuth().isCountrySelectEnabled) return undefined;
  if (config?.authUsLink && country === COUNTRY_CODE_US) return HomeCountryAlertType.Us;
  // A country without a configured link gets no alert. While settings or config are still loading
  // the result is undefined as well.
  const isEu = !!country && !!config?.authEuLink && authIsEuCountryCode(country);
  return isEu ? HomeCountryAlertType.Eu : undefined;
}

export function HomeCountryAlert({ type }: { type: HomeCountryAlertType }) {
  const config = useFirebaseAppConfig().data;
  const link = type === HomeCountryAlertType.Us ? config?.authUsLink : config?.authEuLink;
  return (
    <AlertAccent style={{ gap: SPACE.s }} testID={`HomeCountryAlert/${type}`}>
      <AlertAccent.Text>{t(`liteMain.countryAlert.${type}`)}</AlertAccent.Text>
      <ButtonSimple
        Button={ButtonPlainLink}
        onPress={() => link && linkingOpenExternalUrl(link)}
        size="m"
        text={t('liteMain.countryAlert.open')}
      />
    </AlertAccent>
  );
}
