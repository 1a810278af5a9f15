/*
 * Holds the palettes as compact text and turns one shade into its channels on request. A name
 * picks the palette and the shade's position in the list picks the colour, so both must keep the
 * same order. Each lookup splits the text again and returns a new record.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { ColorRecord } from './color';

export const DesignSystemColorName = {
  Blue: 'blue',
  Green: 'green',
  Indigo: 'indigo',
  Lime: 'lime',
  Orange: 'orange',
  Red: 'red',
  Rose: 'rose',
  Sky: 'sky',
  Slate: 'slate',
  Space: 'space',
  Violet: 'violet',
  Yellow: 'yellow',
  Zinc: 'zinc',
} as const;
export type DesignSystemColorName = EnumValue<typeof DesignSystemColorName>;

/**
 * The position here is the index into every palette text: a shade added or moved needs the same
 * change in all of them.
 */
export const DESIGN_SYSTEM_COLOR_SHADES = [
  '50',
  '100',
  '200',
  '300',
  '400',
  '500',
  '600',
  '700',
  '800',
  '900',
  '950',
] as const;

export type DesignSystemColorShade = (typeof DESIGN_SYSTEM_COLOR_SHADES)[number];

/** One colour for each shade, from the lightest to the darkest. */
const palettes: Record<DesignSystemColorName, string> = {
  blue: 'eff6ff dbeafe bfdbfe 93c5fd 60a5fa 3b82f6 2563eb 1d4ed8 1e40af 1e3a8a 172554',
  green: 'f0fdf4 dcfce7 bbf7d0 86efac 4ade80 22c55e 16a34a 15803d 166534 14532d 052e16',
  indigo: 'eef2ff e0e7ff c7d2fe a5b4fc 818cf8 6366f1 4f46e5 4338ca 3730a3 312e81 1e1b4b',
  lime: 'fbfde8 f6fbc5 f0f994 e9f65b e3f438 ddf218 bccf0c 8c9a0d 6c7711 575f14 2f3505',
  orange: 'fff7ed ffedd5 fed7aa fdba74 fb923c f97316 ea580c c2410c 9a3412 7c2d12 431407',
  red: 'fef2f2 fee2e2 fecaca fca5a5 f87171 ef4444 dc2626 b91c1c 991b1b 7f1d1d 450a0a',
  rose: 'fff1f2 ffe4e6 fecdd3 fda4af fb7185 f43f5e e11d48 be123c 9f1239 881337 4c0519',
  sky: 'f0f9ff e0f2fe bae6fd 7dd3fc 38bdf8 0ea5e9 0284c7 0369a1 075985 0c4a6e 082f49',
  slate: 'f8fafc f1f5f9 e2e8f0 cbd5e1 94a3b8 64748b 475569 334155 1e293b 0f172a 020617',
  space: 'f1f1fb e2e2f6 c6c6ec a0a0de 7a7acd 5a5ab5 44449a 35357f 28285f 181834 0e0e21',
  violet: 'f5f3ff ede9fe ddd6fe c4b5fd a78bfa 8b5cf6 7c3aed 6d28d9 5b21b6 4c1d95 2e1065',
  yellow: 'fefce8 fef9c3 fef08a fde047 facc15 eab308 ca8a04 a16207 854d0e 713f12 422006',
  zinc: 'fafafa f4f4f5 e4e4e7 d4d4d8 a1a1aa 71717a 52525b 3f3f46 27272a 18181b 09090b',
};

/** The colour of a shade; shades are the same in both themes. */
export function designSystemColorByName(
  name: `${DesignSystemColorName}`,
  shade: DesignSystemColorShade,
): ColorRecord {
  // For blue and "500" the index is 5, which picks `3b82f6`. A shade without an entry would fall
  // back to 0, which is black.
  const value = Number.parseInt(
    palettes[name].split(' ')[DESIGN_SYSTEM_COLOR_SHADES.indexOf(shade)] ?? '0',
    16,
  );
  // Each channel is one byte of the number: `3b82f6` gives 59, 130 and 246. Red needs no mask
  // because six digits leave nothing above it. Palette colours are opaque.
  return { red: value >> 16, green: (value >> 8) & 255, blue: value & 255, alpha: 1 };
}
