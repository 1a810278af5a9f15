import { init, use } from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';
import { globalStyleAdd } from '#/platform/globalStyle';
import { FONT_INTER_REGULAR } from '../../core/theme/font';
import { fontFamilyWithFallback } from '../../core/theme/fontFamilyWithFallback';

use(SVGRenderer);

// Tooltips take no font from their options, and are measured in the library's own; the spacing makes
// up for the difference in width.
const family = fontFamilyWithFallback(FONT_INTER_REGULAR);
globalStyleAdd(
  `text[style^="font: 12px sans-serif"]{font-family:${family}!important;letter-spacing:-0.02em}`,
);

export { init };
