/*
 * Lists the logged network requests, one row each, and draws them anew when the log tells its
 * listener of a change. The entries live outside React, so the screen holds no copy of its own.
 */
import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { type NetworkLogEntry, networkLogEntries, networkLogListen } from '#/platform/networkLog';
import { pageOrigin } from '#/platform/pageOrigin';
import { BaseFlashList, removeInsets, Screen, Text, useStyleScope } from '#/shared/designSystem';

const STATUS_ERROR = 400;

function Entry({ method, url, time, duration, status, error }: NetworkLogEntry) {
  // The page's origin serves as the base for a relative address; an absolute one ignores it.
  const { origin, pathname, search } = new URL(url, pageOrigin());
  // A request still under way has neither error nor status: it counts as 0, so it takes the
  // success colour and shows '…'. A 404 is drawn as failed, a 304 isn't.
  const isFailed = error !== undefined || (status ?? 0) >= STATUS_ERROR;
  return (
    <View style={{ gap: 2, paddingVertical: 8 }}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Text color={isFailed ? 'conditionError' : 'conditionSuccess'} font="InterNumbers">
          {error ? '✕' : (status ?? '…')}
        </Text>
        <Text
          color="textHead"
          numberOfLines={1}
          style={{ flex: 1 }}
        >{`${method} ${pathname}`}</Text>
        <Text font="InterNumbers">{duration === undefined ? '' : `${duration} ms`}</Text>
      </View>
      <Text color="textHint" numberOfLines={2} variant="body-s">
        {`${new Date(time).toLocaleTimeString()}  ${origin}${error ? `  ${error}` : search}`}
      </Text>
    </View>
  );
}

/** The app's latest requests. */
export function DevNetworkScreen() {
  const scope = useStyleScope();
  // React compares snapshots by identity, so networkLogEntries must return the same array until
  // the log changes.
  const entries = useSyncExternalStore(networkLogListen, networkLogEntries);
  return (
    <Screen testID="DevNetwork">
      <View style={removeInsets(scope, { flex: 1 }, { noTop: true, noBottom: true })}>
        <BaseFlashList
          data={entries}
          ListEmptyComponent={<Text>No requests yet</Text>}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <Entry {...item} />}
          tabIndex={0}
        />
      </View>
    </Screen>
  );
}
