/*
 * Puts the developer tools on one screen: facts about the build, links to other dev screens,
 * switches, payment choices, feature flags and a button that clears the storage. Settings are read
 * from the dev settings store and changed through its actions, so a row shows a new value once the
 * store has it. Failures of clearing the storage or sharing the log end in an error toast instead
 * of a rejected promise.
 */
import { View } from 'react-native';
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CaptureFeatureFlag } from '#/shared/capture/core/captureFeatureFlag';
import { captureLogFileShare } from '#/shared/capture/core/captureLogFileShare';
import {
  ButtonDeleteSecondary,
  ButtonSimple,
  modalPresent,
  RowSimple,
  RowToggle,
  Screen,
  toastErrorShow,
  toastSuccessShow,
  useStore,
} from '#/shared/designSystem';
import { BUILD_VERSION, buildInfo } from '#/shared/env/core/buildInfo';
import { devSettingsStore, devSettingsStoreActions } from '#/shared/env/store/devSettingsStore';
import { envApplePayMerchant } from '#/shared/env/utils/envServices';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { codePushMetadataQuery } from '#/shared/other/codePush/codePushMetadataQuery';
import { codePushVersionFromPackage } from '#/shared/other/codePush/codePushVersionFromPackage';
import { objectValues } from '#/shared/other/core/objectValues';
import { DevApplePayMerchantModal } from '../components/DevApplePayMerchantModal';
import { DevFeatureFlagRow } from '../components/DevFeatureFlagRow';
import { RowLink } from '../components/RowLink';
import { Section } from '../components/Section';
import { devStorageClear } from '../core/devStorageClear';

/**
 * How much of the commit is shown: 'abcdef0123' becomes 'abcdef01'.
 */
const COMMIT_LENGTH = 8;

/**
 * Waits for the modal's answer and stores it as it is. If the modal's promise rejects, the second
 * step is skipped and the override stays as it was.
 */
async function merchantChoose(): Promise<void> {
  const merchant = await modalPresent(DevApplePayMerchantModal);
  devSettingsStoreActions().setApplePayMerchantOverride(merchant);
}

/**
 * The promise settles after the clearing has ended, whether it worked or not. The app isn't
 * reloaded here, which is why the toast asks for it.
 */
async function storageClear(): Promise<void> {
  try {
    await devStorageClear();
    toastSuccessShow('Storage cleared. Please reload the app');
  } catch (error) {
    toastErrorShow(`The storage was not cleared completely: ${error}`);
  }
}

/**
 * Only a failure is told here; a success shows no toast.
 */
async function logShare(): Promise<void> {
  try {
    await captureLogFileShare();
  } catch (error) {
    toastErrorShow(`The log could not be shared: ${error}`);
  }
}

function Build() {
  const navigation = useNavigation();
  // Without a selector this subscribes to the whole store, so a new server or region shows up here
  // when the user comes back from choosing it.
  const settings = useStore(devSettingsStore);
  const { data: running } = useQuery(codePushMetadataQuery());
  return (
    <Section title="Build">
      <RowSimple text={BUILD_VERSION} title="Version" />
      <RowSimple text={buildInfo.buildCommit?.slice(0, COMMIT_LENGTH) ?? '–'} title="Commit" />
      <RowLink
        onPress={() => navigation.navigate('DevCodepushSelect')}
        testID="DevCodepushSelect"
        text={codePushVersionFromPackage(running) ?? 'None'}
        title="Script update"
      />
      <RowLink
        onPress={() => navigation.navigate('DevServerSelect')}
        testID="DevServerSelect"
        text={`${settings.serverOverrideName}, ${settings.selectedRegion}`}
        title="Server and region"
      />
      <RowLink
        onPress={() => navigation.navigate('DevNetwork')}
        testID="DevNetwork"
        title="Network log"
      />
      <RowLink onPress={logShare} testID="LogShare" title="Share the log file" />
    </Section>
  );
}

function Switches() {
  const settings = useStore(devSettingsStore);
  const { actions } = settings;
  // Each entry holds a setting's key, its title and its setter. `as const` keeps the keys as
  // literal types, so that `settings[name]` type-checks; as plain strings they wouldn't index the
  // store. A new switch needs its field and setter in the store and a line here.
  const rows = [
    ['networkToast', 'Toasts for failed requests', actions.setNetworkToast],
    ['socketToast', 'Toasts for sockets', actions.setSocketToast],
    ['logsEnabled', 'Log to a file', actions.setLogsEnabled],
    ['ignoreMaintenance', 'Ignore maintenance', actions.setIgnoreMaintenance],
    ['localizationEnabled', 'Translations', actions.setLocalizationEnabled],
    ['localizationCdn', 'Translations from the network', actions.setLocalizationCdn],
    ['accessibilityHighlight', 'Outline accessible elements', actions.setAccessibilityHighlight],
  ] as const;
  // A setting that is null or undefined shows as off.
  return (
    <Section title="Switches">
      {rows.map(([name, title, onValueChange]) => (
        <RowToggle
          key={name}
          onValueChange={onValueChange}
          testID={name}
          title={title}
          value={settings[name] ?? false}
        />
      ))}
    </Section>
  );
}

function Payments() {
  // The toggle stands for a choice of two providers. A value other than the one it is named after,
  // also an unset one, shows as off, and switching off stores the other provider rather than
  // clearing the choice.
  const provider = useStore(devSettingsStore, (state) => state.cryptoCardDefaultProvider);
  // Only the subscription matters here, not the result. envApplePayMerchant() below is a plain
  // call that can't cause a render, so without this line the row could keep the old merchant after
  // merchantChoose.
  useStore(devSettingsStore, (state) => state.applePayMerchantOverride);
  const { setCryptoCardDefaultProvider } = devSettingsStoreActions();
  const { Brenholt, Wallester } = CryptoCardAccountProvider;
  return (
    <Section title="Payments">
      <RowToggle
        onValueChange={(isOn) => setCryptoCardDefaultProvider(isOn ? Wallester : Brenholt)}
        testID="cryptoCardDefaultProvider"
        title="Cards by Wallester"
        value={provider === Wallester}
      />
      <RowLink
        onPress={merchantChoose}
        testID="applePayMerchant"
        text={envApplePayMerchant()}
        title="Apple Pay merchant"
      />
    </Section>
  );
}

/** What developers and testers can look up and change. */
export function DeveloperSettings() {
  // A value added to CaptureFeatureFlag gets its row without a change here. The value is also the
  // React key, so no two may be equal.
  return (
    <Screen testID="DeveloperSettings">
      <Screen.Content>
        <View style={{ gap: 12 }}>
          <Build />
          <Switches />
          <Payments />
          <Section title="Feature flags">
            {objectValues(CaptureFeatureFlag).map((flag) => (
              <DevFeatureFlagRow flag={flag} key={flag} />
            ))}
          </Section>
          <ButtonSimple
            autoLoading
            Button={ButtonDeleteSecondary}
            onPress={storageClear}
            testID="StorageClear"
            text="Clear storage"
          />
        </View>
      </Screen.Content>
    </Screen>
  );
}
