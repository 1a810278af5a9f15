import { colorRaw } from '#/shared/designSystem/core/theme/color';
import type { HighlightsPicture } from '../pictures';

/** A soft round light that everything luminous of the tree is surrounded with. */
export const treeGlowPicture: HighlightsPicture = {
  width: 64,
  height: 64,
  paint: (context) => {
    const light = context.createRadialGradient(32, 32, 0, 32, 32, 32);
    light.addColorStop(0, colorRaw(226, 245, 60, 0.9));
    light.addColorStop(0.25, colorRaw(205, 232, 30, 0.42));
    light.addColorStop(0.6, colorRaw(170, 205, 20, 0.1));
    light.addColorStop(1, colorRaw(150, 190, 20, 0));
    context.fillStyle = light;
    context.fillRect(0, 0, 64, 64);
  },
};
