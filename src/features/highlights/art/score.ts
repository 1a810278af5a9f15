import type { MusicNote } from '#/platform/music';

const BEAT = 60 / 88;
const BAR = 4 * BEAT;

/** A chord for each bar: its bass, and its tones from the lowest up. */
const CHORDS = [
  { bass: 41, tones: [65, 69, 72, 76] },
  { bass: 43, tones: [67, 71, 74, 76] },
  { bass: 45, tones: [64, 69, 72, 79] },
  { bass: 40, tones: [64, 67, 71, 74] },
  { bass: 41, tones: [65, 69, 72, 79] },
  { bass: 43, tones: [67, 71, 74, 79] },
  { bass: 36, tones: [64, 67, 72, 74] },
  { bass: 36, tones: [64, 67, 71, 79] },
] as const;

/** The chord's tone for each half beat; a gap is a rest. */
const FIGURES = [
  [0, 2, 1, 3, 2, 1, 3, 2],
  [3, undefined, 2, 1, 0, undefined, 2, 3],
] as const;

export const HIGHLIGHTS_SCORE_SECONDS = CHORDS.length * BAR;

/** The story's music: a music box over a warm chord, with small bells on the off-beats. */
export const HIGHLIGHTS_SCORE: readonly MusicNote[] = CHORDS.flatMap(({ bass, tones }, bar) => {
  const start = bar * BAR;
  const figure = FIGURES[bar % FIGURES.length]!;
  return [
    ...tones.map(
      (pitch): MusicNote => ({
        at: start,
        length: BAR,
        pitch: pitch - 12,
        strength: 0.8,
        voice: 'pad',
      }),
    ),
    ...[0, 2.5].map(
      (beat): MusicNote => ({
        at: start + beat * BEAT,
        length: 1.6 * BEAT,
        pitch: bass,
        strength: beat ? 0.6 : 1,
        voice: 'bass',
      }),
    ),
    ...figure.flatMap((tone, step): MusicNote[] =>
      tone === undefined
        ? []
        : [
            {
              at: start + (step * BEAT) / 2,
              length: 1.4,
              pitch: tones[tone] + 12,
              strength: step % 4 ? 0.55 : 0.9,
              voice: 'bell',
            },
          ],
    ),
    ...[1, 3].map(
      (beat): MusicNote => ({
        at: start + beat * BEAT,
        length: 0.3,
        pitch: 0,
        strength: 0.7,
        voice: 'shaker',
      }),
    ),
  ];
});
