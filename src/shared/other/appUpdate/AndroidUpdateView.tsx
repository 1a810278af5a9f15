// Not used yet: for the app from the store, which updates itself in place.
import { useEffect } from 'react';
import { View } from 'react-native';
import { AppUpdateModule } from '#/platform/appUpdateModule';
import { useTheme } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { appUpdateRun } from './appUpdateRun';

/** Runs the platform's own update flow, which draws over this empty view. */
export function AndroidUpdateView() {
  const { color } = useTheme();
  const navigation = useNavigation();

  useEffect(() => {
    const run = async () => {
      if (!(await AppUpdateModule.isUpdateAvailable())) return;
      if ((await appUpdateRun()) !== 'done') navigation.navigate('Info');
    };
    run().catch(noop);
  }, [navigation]);

  return <View style={{ flex: 1, backgroundColor: color.bg }} />;
}
