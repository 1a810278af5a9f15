// Not used yet: for texts that the code puts together with marks.
/** Characters that texts use as marks. */
export const Character = {
  Bullet: '•',
  CircledInfo: 'ⓘ',
  EnlargedBullet: '●',
  MiddleDot: '·',
  WhiteCircle: '○',
} as const;
