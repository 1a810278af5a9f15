/*
 * Looks for a script update under a deployment key, offers to install it, and can clear the
 * updates already there. The key comes from the settings store, the keyboard or the scanner, and
 * is saved only when a check starts. A found package replaces the check and clear buttons with
 * AvailableUpdate; cancelling there brings them back.
 */
import { useMutation } from '@tanstack/react-query';
import ScanLine from 'lucide-react-native/icons/scan-line';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { scriptPackagesClear } from '#/platform/scriptPackages';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import {
  ButtonIcon,
  ButtonSecondary,
  ButtonSimple,
  FieldInputSimple,
  Screen,
  toastErrorShow,
  toastSuccessShow,
} from '#/shared/designSystem';
import { devSettingsStore, devSettingsStoreActions } from '#/shared/env/store/devSettingsStore';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CodePushUpdateError } from '#/shared/other/codePush/CodePushUpdateError';
import type { CodePushRemotePackage } from '#/shared/other/codePush/codePushClient';
import { codePushMetadataQuery } from '#/shared/other/codePush/codePushMetadataQuery';
import { codePushRestart } from '#/shared/other/codePush/codePushRestart';
import { codePushUpdateMutation } from '#/shared/other/codePush/codePushUpdateMutation';
import { AvailableUpdate } from '../components/AvailableUpdate';

async function updatesClear(): Promise<void> {
  // Read before the packages are cleared, since afterwards it couldn't tell whether an update had
  // been there. A failed query counts as none.
  const running = await queryFetch(codePushMetadataQuery()).catch(() => null);
  await scriptPackagesClear();
  // The cached metadata describes a package that is now gone.
  await queryInvalidateAll(codePushMetadataQuery);
  devSettingsStoreActions().setCodePushDeploymentKey(undefined);
  // A script that is already loaded keeps running after its package is removed, so a restart is
  // needed to leave it.
  if (running) codePushRestart();
  else toastSuccessShow('No updates to clear');
}

/** Installs the newest script update of a deployment key. */
export function DevCodepushSelectScreen() {
  const navigation = useNavigation();
  const scanResult = useRoute<'DevCodepushSelect'>().params?.scanResult;
  // The store is read only for the first render; from then on the field has its own state, and
  // edits stay unsaved until a check.
  const [key, setKey] = useState(() => devSettingsStore.getState().codePushDeploymentKey ?? '');
  const [found, setFound] = useState<CodePushRemotePackage | null>(null);
  const { mutate: check, isPending } = useMutation({
    ...codePushUpdateMutation(),
    onSuccess: (pkg) => {
      // Set for null as well, in which case the check button stays and the toast gives the answer.
      setFound(pkg);
      if (!pkg) toastSuccessShow('No available updates');
    },
    onError: (error) => {
      // Other errors get no toast from this screen.
      if (error instanceof CodePushUpdateError) toastErrorShow(error.message);
    },
  });

  // The scanner returns to this screen while it is still mounted, so the initial state above isn't
  // computed again and the new param has to be copied into the field.
  useEffect(() => {
    if (scanResult) setKey(scanResult);
  }, [scanResult]);

  const onCheck = () => {
    // Saved before the check, which gets no key as an argument. An empty field is stored as
    // undefined, so no empty string ends up as the key.
    devSettingsStoreActions().setCodePushDeploymentKey(key || undefined);
    check();
  };

  return (
    <Screen testID="DevCodepushSelect">
      <Screen.Content keyboardShouldPersistTaps="handled">
        <View style={{ gap: 12 }}>
          <FieldInputSimple
            label="Deployment key"
            onChangeText={setKey}
            placeholder="The region's own"
            testID="DeploymentKey"
            value={key}
            willNeverError
          >
            <ButtonIcon
              accessibilityLabel="Scan"
              Icon={ScanLine}
              onPress={() => navigation.navigate('DevCodepushScan')}
              testID="Scan"
            />
          </FieldInputSimple>
          {found ? (
            <AvailableUpdate onCancel={() => setFound(null)} pkg={found} />
          ) : (
            <>
              <ButtonSimple
                loading={isPending}
                onPress={onCheck}
                testID="Check"
                text="Check for an update"
              />
              <ButtonSimple
                autoLoading
                Button={ButtonSecondary}
                onPress={updatesClear}
                testID="Clear"
                text="Clear updates"
              />
            </>
          )}
        </View>
      </Screen.Content>
    </Screen>
  );
}
