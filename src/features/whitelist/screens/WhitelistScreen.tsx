import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BaseFlashList,
  ButtonPrimary,
  ButtonSimple,
  LoadFailed,
  ResultEmpty,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { WhitelistAddressRow } from '../components/WhitelistAddressRow';
import { WhitelistPanel } from '../components/WhitelistPanel';
import { whitelistSettingsQuery } from '../core/api/whitelist';

/** The addresses to which the user lets money leave. */
export function WhitelistScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  const { data: settings, isError, refetch } = useQuery(whitelistSettingsQuery());

  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  if (!user || (!settings && !isError)) return <ScreenStateLoading />;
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
  const { addresses, isLocked } = settings;
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <BaseFlashList
          data={addresses}
          keyExtractor={({ address, ticker }) => `${ticker}/${address}`}
          ListEmptyComponent={
            <ResultSimple
              Result={ResultEmpty}
              text={t('whitelist.empty.text')}
              title={t('whitelist.empty.title')}
            />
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
            Button={ButtonPrimary}
            onPress={() => navigation.navigate('AddAddress')}
            testID="WhitelistAdd"
            text={t('whitelist.add.title')}
          />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}
