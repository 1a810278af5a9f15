import { colorRaw } from '#/shared/designSystem';

/** A place on a wheel of colours: the angle in degrees, and the distance from the middle up to 1. */
type HuePlace = { hue: number; saturation: number };

const CHANNELS = /[\d.]+/g;

function channelsOf(color: string): [red: number, green: number, blue: number, alpha: number] {
  if (color.startsWith('#')) {
    const part = (index: number) => Number.parseInt(color.slice(index, index + 2), 16);
    return [part(1), part(3), part(5), color.length > 7 ? part(7) / 255 : 1];
  }
  const [red = 0, green = 0, blue = 0, alpha = 1] = (color.match(CHANNELS) ?? []).map(Number);
  return [red, green, blue, alpha];
}

export function hueOfColor(color: string): HuePlace {
  const [red, green, blue] = channelsOf(color);
  const highest = Math.max(red, green, blue);
  const range = highest - Math.min(red, green, blue);
  if (!range) return { hue: 0, saturation: 0 };
  const sixth =
    highest === red
      ? (green - blue) / range
      : highest === green
        ? 2 + (blue - red) / range
        : 4 + (red - green) / range;
  return { hue: (sixth * 60 + 360) % 360, saturation: range / highest };
}

/** The brightest colour at a place, as opaque as the colour that it takes the place of. */
export function colorOfHue({ hue, saturation }: HuePlace, replaced: string): string {
  const channel = (shift: number) => {
    const place = (shift + hue / 60) % 6;
    return Math.round(255 * (1 - saturation * Math.max(0, Math.min(place, 4 - place, 1))));
  };
  return colorRaw(channel(5), channel(3), channel(1), channelsOf(replaced)[3]);
}
