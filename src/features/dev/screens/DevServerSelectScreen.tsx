/*
 * Lets a tester pick a server from a fetched list and, where the configuration's kind is
 * 'multiple', one of its regions. A tap writes straight to the dev settings store and the tick
 * follows the store's value, so the screen keeps no choice of its own.
 */
import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, Loader, Row, Screen, Text, useStore } from '#/shared/designSystem';
import { envConfig } from '#/shared/env/core/envConfigRaw';
import { devSettingsStore, devSettingsStoreActions } from '#/shared/env/store/devSettingsStore';
import { objectEntries } from '#/shared/other/core/objectEntries';
import { Section } from '../components/Section';
import { envServerListQuery } from '../core/api/envServerListQuery';

type ChoiceProps = {
  title: string;
  subTitle?: string;
  isChosen: boolean;
  onPress: () => void;
};

/**
 * The title is also part of the test ID, so tests can tell two rows apart only if their titles
 * differ.
 */
function Choice({ title, subTitle, isChosen, onPress }: ChoiceProps) {
  return (
    <Row onPress={onPress} testID={`Choice/${title}`}>
      <Row.TextBlock subTitle={subTitle} title={title} />
      {isChosen && <Icon Icon={Check} color="link" />}
    </Row>
  );
}

function Servers() {
  const { data, error } = useQuery(envServerListQuery());
  // This name is compared with the keys of the fetched list; one that matches none leaves the rows
  // without a tick.
  const name = useStore(devSettingsStore, (state) => state.serverOverrideName);
  // The error is checked first, so it replaces the list even if there is data too.
  if (error) return <Text style={{ padding: 16 }}>{error.message}</Text>;
  if (!data) return <Loader size={24} style={{ alignSelf: 'center', margin: 16 }} />;
  // The key serves as title and identity, and setServer gets it together with the server's entry.
  return objectEntries(data).map(([key, server]) => (
    <Choice
      isChosen={key === name}
      key={key}
      onPress={() => devSettingsStoreActions().setServer(key, server)}
      subTitle={server.backend}
      title={key}
    />
  ));
}

/** Chooses the exchange's installation and region that the app talks to from now on. */
export function DevServerSelectScreen() {
  const config = envConfig();
  const region = useStore(devSettingsStore, (state) => state.selectedRegion);
  return (
    <Screen testID="DevServerSelect">
      <Screen.Content>
        <View style={{ gap: 24 }}>
          <Section title="Server">
            <Servers />
          </Section>
          {config.kind === 'multiple' && (
            <Section title="Region">
              {config.regions.map(({ id }) => (
                <Choice
                  isChosen={id === region}
                  key={id}
                  onPress={() => devSettingsStoreActions().setRegion(id)}
                  title={id}
                />
              ))}
            </Section>
          )}
        </View>
      </Screen.Content>
    </Screen>
  );
}
