/*
 * Shows the app's icon and version, a notice when an update can be had, and links to the legal
 * documents. The notice weighs three sources in a fixed order, and its button acts on the first
 * that applies. The documents open in the shared WebView route.
 */
import FileText from 'lucide-react-native/icons/file-text';
import Shield from 'lucide-react-native/icons/shield';
import { View } from 'react-native';
import { appIconSource } from '#/platform/appIcon';
import { Picture } from '#/platform/Picture';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertAccent,
  AlertSimple,
  ButtonSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { accountUpdateInfoQuery } from '#/shared/other/appUpdate/accountUpdateInfoQuery';
import { appUpdateRun } from '#/shared/other/appUpdate/appUpdateRun';
import { codePushInstallMutation } from '#/shared/other/codePush/codePushInstallMutation';
import { codePushPendingUpdateQuery } from '#/shared/other/codePush/codePushMetadataQuery';
import { codePushRestart } from '#/shared/other/codePush/codePushRestart';
import { codePushState } from '#/shared/other/codePush/codePushState';
import { useAppVersion } from '#/shared/other/codePush/useAppVersion';
import { AccountField } from '../../components/AccountField';
import { AccountSection } from '../../components/AccountSection';

/**
 * Apart from the icon, each entry is passed whole as the WebView route's params, so a key added
 * here reaches that route too. The path also serves as the list key and as the test id's ending,
 * for example "Info/terms".
 */
const DOCUMENTS = [
  { Icon: FileText, path: '/terms', titleKey: 'screen.terms.title' },
  { Icon: Shield, path: '/privacy-policy', titleKey: 'screen.privacy-policy.title' },
];

/** A whole new version comes first, then scripts that wait for a restart, then those on offer. */
function UpdateNotice() {
  const hasNewVersion = useQuery(accountUpdateInfoQuery()).data?.hasUpdate;
  const pending = useQuery(codePushPendingUpdateQuery()).data;
  // The selector narrows the store to the one value used here, the update on offer.
  const offered = useStore(codePushState, (state) => state.remoteUpdate);
  const update = useAction(async () => {
    // Returns before the script steps, so with a new version available nothing is installed or
    // restarted here, even if scripts are pending.
    if (hasNewVersion) return void (await appUpdateRun());
    // Installs only when nothing is waiting yet. With a pending update and another on offer, the
    // install is skipped and the restart alone follows; with only an offer, it is installed first.
    // If the install fails, the restart below is not reached.
    if (!pending && offered) await mutationExecute(codePushInstallMutation(), { pkg: offered });
    // Comes last because the scripts installed above, or already pending, wait for a restart.
    codePushRestart();
  });
  // Data that has not loaded counts as no update, so the notice stays hidden until one of the
  // sources reports something.
  if (!hasNewVersion && !pending && !offered) return null;
  return (
    <AlertSimple Alert={AlertAccent} text={t('account.info.update')} title={t('updateApp.title')}>
      <ButtonSimple
        loading={update.isPending}
        onPress={update.run}
        testID="InfoUpdate"
        text={t('updateApp.update')}
      />
    </AlertSimple>
  );
}

/** The app's version, its update and its legal documents. */
export function InfoScreen() {
  const navigation = useNavigation();
  // Only the ready-made text form of the version is taken; it is shown as selectable text so that
  // it can be copied.
  const version = useAppVersion().formatted;
  return (
    <Screen testID="Info">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <View style={styles.head}>
          <Picture source={appIconSource('default')} style={styles.icon} />
          <Text.Heading variant="h3">{t('account.korvexInfo')}</Text.Heading>
          <Text selectable>{t('account.version', { version })}</Text>
        </View>
        <UpdateNotice />
        <AccountSection>
          {DOCUMENTS.map(({ Icon, ...page }) => (
            <AccountField
              Icon={Icon}
              key={page.path}
              onPress={() => navigation.navigate('WebView', page)}
              testID={`Info${page.path}`}
              text={t(page.titleKey)}
            />
          ))}
        </AccountSection>
      </Screen.Content>
    </Screen>
  );
}

const styles = Styles.create({
  head: { alignItems: 'center', gap: SPACE.xs, paddingVertical: SPACE.l },
  icon: { borderRadius: 18, height: 80, marginBottom: SPACE.m, width: 80 },
});
