import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Loader, LoadFailed, Screen, SPACE, Styles, Text } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';

type PageProps = { buttons?: ReactNode; children: ReactNode; text?: string; title: string };

/** A screen that the dashboard leads to: a large title, what it is about, and its sections. */
export function CryptoCardPage({ buttons, children, text, title }: PageProps) {
  return (
    <Screen testID={useRoute().name}>
      <Screen.Content contentContainerStyle={styles.content} tabIndex={0} withRefresh>
        <View style={styles.heading}>
          <Text.Heading>{title}</Text.Heading>
          {text && <Text>{text}</Text>}
        </View>
        {children}
      </Screen.Content>
      {buttons ? <Screen.ButtonContainer>{buttons}</Screen.ButtonContainer> : null}
    </Screen>
  );
}

type WaitingProps = { failed: string; queries: { isError: boolean; refetch: () => unknown }[] };

/** Stands for the sections while their data isn't there. */
export function CryptoCardPageWaiting({ failed, queries }: WaitingProps) {
  // One failed query is enough to replace the loader with the failure, even while others are still
  // loading. An empty list of queries shows the loader.
  const broken = queries.filter(({ isError }) => isError);
  // Only the failed queries are fetched again, so data that has arrived isn't requested twice. The
  // promise rejects as soon as one refetch does.
  const retry = () => Promise.all(broken.map(({ refetch }) => refetch()));
  return (
    <View style={styles.waiting}>
      {broken.length > 0 ? <LoadFailed onRetry={retry} title={failed} /> : <Loader size={32} />}
    </View>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  heading: { gap: SPACE.xs },
  waiting: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', minHeight: 160 },
});
