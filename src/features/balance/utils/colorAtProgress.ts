import { colorParse } from '#/shared/designSystem';

/** The colour at a place in a list of colours, mixed between its neighbours and held at the ends. */
export function colorAtProgress(colors: readonly string[], progress: number): string {
  const index = Math.floor(progress);
  const current = colors[index] ?? colors.at(index < 0 ? 0 : -1) ?? 'transparent';
  const from = colorParse(current);
  const to = colorParse(colors[index + 1] ?? current);
  const channels = (['red', 'green', 'blue', 'alpha'] as const).map(
    (channel) => from[channel] + (to[channel] - from[channel]) * (progress - index),
  );
  return `rgba(${channels.join(', ')})`;
}
