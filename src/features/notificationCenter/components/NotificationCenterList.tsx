/*
 * Turns the messages of one tab into a flat list of day labels and message cells. The list filters
 * the messages by tab, lets the entry builder put the labels between them, and picks the component
 * for a row from its entry's type. With no entries, a centred empty state takes the list's place.
 */
import { View } from 'react-native';
import { BaseFlashList, Text, useStyleScope, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type NotificationCenterMessage,
  type NotificationCenterTabs,
  notificationCenterTabMessages,
} from '../core/NotificationCenterMessage';
import {
  type NotificationCenterEntry,
  notificationCenterBuildListEntries,
} from '../core/notificationCenterBuildListEntries';
import { EmptyNotificationsList } from './EmptyNotificationsList';
import { NotificationCenterListCell } from './NotificationCenterListCell';

/** How far a day's label reaches over the first message of its day. */
const OVERLAP = 12;

export function NotificationCenterListSeparator({ label }: { label: string }) {
  const { color } = useTheme();
  return (
    <View style={{ alignItems: 'center', marginBottom: -OVERLAP, zIndex: 1 }}>
      <View
        style={{
          backgroundColor: color.bgLayer3,
          borderRadius: 12,
          paddingHorizontal: 10,
          paddingVertical: 4,
        }}
      >
        <Text variant="body-s">{label}</Text>
      </View>
    </View>
  );
}

export function NotificationCenterListEmpty() {
  return (
    <View style={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 16 }}>
      <EmptyNotificationsList />
      <Text.Heading style={{ marginTop: 24, textAlign: 'center' }}>
        {t('notificationCenter.main.empty.title')}
      </Text.Heading>
      <Text variant="body-l" style={{ marginTop: 8, textAlign: 'center' }}>
        {t('notificationCenter.main.empty.subTitle')}
      </Text>
    </View>
  );
}

type NotificationCenterListProps = {
  messages: NotificationCenterMessage[];
  tab: NotificationCenterTabs;
};

/** The messages of a tab; the label of the day in view stays at the top. */
export function NotificationCenterList({ messages, tab }: NotificationCenterListProps) {
  // The bottom inset is added to the list's padding, so the last message can be scrolled clear of
  // the system area at the screen's edge.
  const { insets } = useStyleScope();
  // The tab filter comes first, so a day with no message in this tab gets no label.
  const entries = notificationCenterBuildListEntries(notificationCenterTabMessages(messages, tab));
  if (entries.length === 0) return <NotificationCenterListEmpty />;
  // Item types keep recycled label views apart from message views. The row zIndex falls with the
  // index (0, -1, -2), so each row is drawn over the one after it; otherwise the first message
  // would cover the lower 12 points of its label. The sticky indices are the positions of the
  // labels: label, message, message, label gives 0 and 3.
  return (
    <BaseFlashList
      contentContainerStyle={{ paddingBottom: insets.bottom + 16 }}
      data={entries}
      getItemType={({ type }) => type}
      keyExtractor={(entry) => (entry.type === 'separator' ? entry.id : entry.message.id)}
      renderItem={({ item }) => <Entry entry={item} />}
      // A day's label reaches over its first message.
      rowStyle={(index) => ({ zIndex: -index })}
      stickyHeaderIndices={entries.flatMap(({ type }, index) =>
        type === 'separator' ? index : [],
      )}
    />
  );
}

function Entry({ entry }: { entry: NotificationCenterEntry }) {
  return entry.type === 'separator' ? (
    <NotificationCenterListSeparator label={entry.label} />
  ) : (
    <NotificationCenterListCell message={entry.message} />
  );
}
