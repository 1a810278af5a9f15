import { View, type ViewProps } from 'react-native';
import { BaseFlashList, useStyleScope } from '#/shared/designSystem';
import {
  type NotificationCenterMessage,
  type NotificationCenterTabs,
  notificationCenterTabMessages,
} from '../core/NotificationCenterMessage';
import {
  type NotificationCenterEntry,
  notificationCenterBuildListEntries,
} from '../core/notificationCenterBuildListEntries';
import { NotificationCenterListCell } from './NotificationCenterListCell';
import { NotificationCenterListEmpty } from './NotificationCenterListEmpty';
import { NotificationCenterListSeparator } from './NotificationCenterListSeparator';

type NotificationCenterListProps = {
  messages: NotificationCenterMessage[];
  tab: NotificationCenterTabs;
};

/** The messages of a tab; the label of the day in view stays at the top. */
export function NotificationCenterList({ messages, tab }: NotificationCenterListProps) {
  const { insets } = useStyleScope();
  const entries = notificationCenterBuildListEntries(notificationCenterTabMessages(messages, tab));
  if (entries.length === 0) return <NotificationCenterListEmpty />;
  return (
    <BaseFlashList
      CellRendererComponent={RowContainer}
      contentContainerStyle={{ paddingBottom: insets.bottom + 16 }}
      data={entries}
      getItemType={({ type }) => type}
      keyExtractor={(entry) => (entry.type === 'separator' ? entry.id : entry.message.id)}
      renderItem={({ item }) => <Entry entry={item} />}
      stickyHeaderIndices={entries.flatMap(({ type }, index) =>
        type === 'separator' ? index : [],
      )}
    />
  );
}

/** Each row lies over the next, so that a day's label reaches over its first message. */
function RowContainer({ index, style, ...props }: ViewProps & { index: number }) {
  return <View {...props} style={[style, { zIndex: -index }]} />;
}

function Entry({ entry }: { entry: NotificationCenterEntry }) {
  return entry.type === 'separator' ? (
    <NotificationCenterListSeparator label={entry.label} />
  ) : (
    <NotificationCenterListCell message={entry.message} />
  );
}
