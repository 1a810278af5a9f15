/*
 * Lists the whitelisted addresses under the panel with the switch, and leads to the form that adds
 * one. `AccountGate` supplies the user, and one settings query feeds the panel, the rows and the
 * button. The screen tells apart settings that are loading, settings that failed to load, and
 * settings that came without a readable list.
 */
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import {
  BaseFlashList,
  ButtonSimple,
  LoadFailed,
  ResultSimple,
  Screen,
  ScreenStateLoading,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { WhitelistAddressRow } from '../components/WhitelistAddressRow';
import { WhitelistPanel } from '../components/WhitelistPanel';
import { whitelistSettingsQuery } from '../core/api/whitelist';

function Whitelist({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  const { name } = useRoute();
  const { data: settings, isError, refetch } = useQuery(whitelistSettingsQuery());

  // Loading means neither data nor an error. Settings that are already there stay on screen even
  // if a later refetch fails, since both early returns require them to be absent.
  if (!settings && !isError) return <ScreenStateLoading />;
  if (!settings) {
    return (
      <Screen testID={name}>
        <Screen.Content withRefresh>
          <PageHeading description={t('whitelist.description')} title={t('whitelist.title')} />
          <LoadFailed onRetry={refetch} title={t('whitelist.failed')} />
        </Screen.Content>
      </Screen>
    );
  }
  // Despite its type, `addresses` can be undefined: `whitelistSettingsRead` leaves out what it
  // can't find in the answer.
  const { addresses, isLocked } = settings;
  // An empty list, [], shows the "empty" text, but an undefined one shows the failure with a
  // retry; the panel stays above in both cases. Keys join ticker and address, because one address
  // may be listed for two tickers. The add button needs an enrolled user and a whitelist that
  // isn't known to be locked: an undefined `isLocked` doesn't hide it.
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <BaseFlashList
          data={addresses}
          keyExtractor={({ address, ticker }) => `${ticker}/${address}`}
          ListEmptyComponent={
            addresses ? (
              <ResultSimple text={t('whitelist.empty.text')} title={t('whitelist.empty.title')} />
            ) : (
              <LoadFailed onRetry={refetch} title={t('whitelist.failed')} />
            )
          }
          ListHeaderComponent={<WhitelistPanel settings={settings} user={user} />}
          renderItem={({ item }) => <WhitelistAddressRow address={item} isLocked={isLocked} />}
          toSides
          withRefresh
        />
      </Screen.ContentView>
      {!isLocked && twoFaIsEnrolled(user) && (
        <Screen.ButtonContainer>
          <ButtonSimple
            onPress={() => navigation.navigate('AddAddress')}
            testID="WhitelistAdd"
            text={t('whitelist.add.title')}
          />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

/** The addresses to which the user lets money leave. */
export function WhitelistScreen() {
  return <AccountGate>{(user) => <Whitelist user={user} />}</AccountGate>;
}
