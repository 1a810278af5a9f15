import { buttonSecondaryFilledVariant, colorRaw } from '#/shared/designSystem';

const white = (opacity: number) => colorRaw(255, 255, 255, opacity);

/** The second button over the home screen's gradient. */
export const ButtonSecondaryFilledWhite = buttonSecondaryFilledVariant(
  'ButtonSecondaryFilledWhite',
  {
    backgroundColor: white(0.1),
    backgroundColorPressed: white(0.05),
    borderColor: white(0.2),
    borderColorPressed: white(0.1),
    contentColor: 'accentWhite',
    contentColorPressed: white(0.6),
  },
);

/** Text that stands behind a title there. */
export const HOME_TEXT_SOFT = white(0.76);
