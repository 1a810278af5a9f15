/*
 * Explains that the camera is denied and opens the settings. Two signals lead to a new look at the
 * permission: a change told by the platform, and the app becoming active after the settings were
 * opened. If the camera may now be used, the shared query is invalidated, so that Scanner can move
 * on to the picture.
 */
import { useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { appStateSubscribe } from '#/platform/appState';
import { cameraPermissionGet } from '#/platform/camera';
import { permissionListen } from '#/platform/permissionListen';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { ButtonSimple, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { appSettingsOpen } from '#/shared/other/components/modal/appSettingsOpen';
import { noop } from '#/shared/other/core/noop';
import { cameraPermissionQuery } from '../core/cameraPermissionQuery';
import { ScannerPanel } from './ScannerPanel';

/** The camera opens by itself once the user has allowed it in the settings. */
async function permissionFollow(): Promise<void> {
  // Only reads the status. While it is still denied the query is left alone, since running it
  // again would ask the user once more.
  const status = await cameraPermissionGet();
  if (status === 'granted' || status === 'restricted') {
    await queryInvalidate(cameraPermissionQuery());
  }
}

export function ScannerPermission({ style }: { style?: StyleProp<ViewStyle> }) {
  const stop = useRef(noop);
  // Reads the ref at unmount, not at mount, so it ends the latest subscription and not the initial
  // noop.
  useEffect(() => () => stop.current(), []);
  useEffect(() => permissionListen('camera', () => permissionFollow().catch(noop)), []);

  const settingsOpen = () => {
    // Ends the subscription of an earlier press, so repeated presses leave one listener.
    stop.current();
    stop.current = appStateSubscribe((status) => {
      if (status !== 'active') return;
      stop.current();
      permissionFollow().catch(noop);
    });
    appSettingsOpen();
  };

  return (
    <View style={style}>
      <ScannerPanel testID="ScannerPermission">
        <Text style={{ textAlign: 'center' }} variant="body-l">
          {t('scanner.message.permissions.denied')}
        </Text>
        <ButtonSimple
          onPress={settingsOpen}
          size="l"
          testID="OpenSettings"
          text={t('scanner.button.settings')}
        />
      </ScannerPanel>
    </View>
  );
}
