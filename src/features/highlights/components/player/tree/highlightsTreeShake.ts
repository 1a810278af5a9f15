import { type Live, liveFrom } from '#/shared/other/core/live';

/** Points of tremor as the lighting begins, and how fast it dies out. */
const SHAKE = 4;
const SHAKE_RATE = 3.6;

/** How the tree trembles while it is being lit: as a CSS transform. */
export function highlightsTreeShake(lighting: Live<number>): Live<string> {
  return liveFrom([lighting], () => {
    const reach = SHAKE * Math.max(0, 1 - SHAKE_RATE * lighting.get());
    if (lighting.get() === 0 || reach === 0) return '';
    const shift = () => (Math.random() - 0.5) * reach;
    return `translate(${shift()}px, ${shift()}px)`;
  });
}
