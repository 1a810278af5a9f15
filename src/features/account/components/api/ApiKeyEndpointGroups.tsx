/*
 * Draws the endpoint groups of a key as switches with a checkbox for each endpoint. No state is
 * kept here: values come from `groups`, and each change goes out through `onToggle`, so the caller
 * must pass updated groups for a switch to move.
 */
import { View } from 'react-native';
import { Checkbox, Row, RowToggle, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { ApiKeyEndpointGroup } from '../../core/api/apiKeys/apiKeys';

/**
 * Also used by the key list, so that both places name a group alike.
 */
export function apiKeyEndpointTitle({ name }: ApiKeyEndpointGroup): string {
  return t(`api.endpoint.title.${name}`);
}

type ApiKeyEndpointGroupsProps = {
  groups: ApiKeyEndpointGroup[];
  /** One endpoint of a group, or all of them, are to be switched. */
  onToggle: (group: string, urls: string[], isOn: boolean) => void;
};

/** What a key may call. A group is on while any of its endpoints is. */
export function ApiKeyEndpointGroups({ groups, onToggle }: ApiKeyEndpointGroupsProps) {
  return (
    <View style={styles.groups}>
      {groups.map((group) => {
        const { name, urls } = group;
        // The group switch sends all its URLs, a checkbox only its own. With one of three
        // endpoints on, the group shows as on, and switching it off sends all three with `false`.
        // A group without URLs shows as off.
        const all = urls.map(({ url }) => url);
        return (
          <Row.Container key={name}>
            <RowToggle
              onValueChange={(isOn) => onToggle(name, all, isOn)}
              testID={`ApiKeyGroup/${name}`}
              title={apiKeyEndpointTitle(group)}
              value={urls.some(({ enable }) => enable)}
            />
            {urls.map(({ enable, url }) => (
              <Checkbox.Container key={url} size="l" style={styles.endpoint}>
                <Checkbox
                  onValueChange={(isOn) => onToggle(name, [url], isOn)}
                  testID={`ApiKeyEndpoint${url}`}
                  value={enable}
                />
                <Checkbox.Content>
                  <Checkbox.Text>{url}</Checkbox.Text>
                </Checkbox.Content>
              </Checkbox.Container>
            ))}
          </Row.Container>
        );
      })}
    </View>
  );
}

const styles = Styles.create({
  endpoint: { paddingHorizontal: SPACE.l, paddingVertical: SPACE.m },
  groups: { gap: SPACE.m },
});
