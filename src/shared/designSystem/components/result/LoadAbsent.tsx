import { View } from 'react-native';
import { Loader } from '../loader/Loader';
import { LoadFailed } from './LoadFailed';

type LoadAbsentProps = {
  height?: number;
  query: { error: Error | null; refetch: () => unknown };
  /** Says what didn't load. */
  title: string;
};

/** Stands for a part of a screen whose data is on its way, or didn't come. */
export function LoadAbsent({ height, query, title }: LoadAbsentProps) {
  return (
    <View style={{ alignItems: 'center', justifyContent: 'center', minHeight: height }}>
      {query.error ? <LoadFailed onRetry={query.refetch} title={title} /> : <Loader size={28} />}
    </View>
  );
}
