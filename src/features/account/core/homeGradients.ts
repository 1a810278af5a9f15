import { colorRaw } from '#/shared/designSystem';
import { HomeBgType } from './accountStore';

type Gradient = readonly [first: string, second: string];

/** The same in both themes. */
const GRADIENTS: Record<HomeBgType, { colors: Gradient; light: Gradient }> = {
  [HomeBgType.Blue]: {
    colors: [colorRaw(36, 31, 79), colorRaw(60, 64, 162)],
    light: [colorRaw(86, 89, 172), colorRaw(86, 89, 172, 0.02)],
  },
  [HomeBgType.Green]: {
    colors: [colorRaw(0, 35, 13), colorRaw(21, 66, 37)],
    light: [colorRaw(67, 117, 70), colorRaw(0, 37, 13, 0.02)],
  },
  [HomeBgType.Pink]: {
    colors: [colorRaw(180, 53, 106), colorRaw(99, 72, 168)],
    light: [colorRaw(255, 255, 255, 0.38), colorRaw(255, 255, 255, 0)],
  },
  [HomeBgType.Red]: {
    colors: [colorRaw(87, 21, 26), colorRaw(202, 74, 80)],
    light: [colorRaw(202, 90, 95), colorRaw(202, 90, 95, 0.02)],
  },
  [HomeBgType.SubAcc]: {
    colors: [colorRaw(24, 148, 176), colorRaw(24, 148, 176)],
    light: [colorRaw(56, 101, 195), colorRaw(56, 101, 195, 0.02)],
  },
};

/** The home screen's background; nothing for a stored type that no longer exists. */
export function homeGradientColorsForType(type: HomeBgType): Gradient | undefined {
  return GRADIENTS[type]?.colors;
}

/** The light that lies over that background and fades out. */
export function homeGradientLightForType(type: HomeBgType): Gradient | undefined {
  return GRADIENTS[type]?.light;
}
