import { View } from 'react-native';
import { Loader, LoadFailed } from '#/shared/designSystem';

type LoadStateProps = {
  query: { isError: boolean; refetch: () => unknown };
  /** Says what failed to load. */
  title: string;
};

/** Stands for a part of a screen while its query has no data. */
export function CryptoCardLoadState({ query, title }: LoadStateProps) {
  if (query.isError) return <LoadFailed onRetry={() => query.refetch()} title={title} />;
  return (
    <View style={{ alignItems: 'center', paddingVertical: 48 }}>
      <Loader size={32} />
    </View>
  );
}
