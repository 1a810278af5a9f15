/*
 * Draws two full-width placeholder bars, 64 high, for the time the providers are loading.
 */
import { BaseBone, RADIUS, Skeleton, SPACE } from '#/shared/designSystem';

const bone = { borderRadius: RADIUS.s, height: 64, width: '100%' } as const;

export function ProvidersSkeleton() {
  return (
    <Skeleton style={{ gap: SPACE.s }}>
      <BaseBone style={bone} />
      <BaseBone style={bone} />
    </Skeleton>
  );
}
