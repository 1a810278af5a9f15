import { View, type ViewProps } from 'react-native';
import { SkeletonContext } from './SkeletonContext';

/** The root of a placeholder: a plain view whose bones pulse together. */
export function Skeleton(props: ViewProps) {
  return (
    <SkeletonContext>
      <View {...props} />
    </SkeletonContext>
  );
}
