/** Characters that texts use as marks. */
export const Character = {
  Bullet: '•',
  CircledInfo: 'ⓘ',
  EnlargedBullet: '●',
  MiddleDot: '·',
  WhiteCircle: '○',
} as const;
