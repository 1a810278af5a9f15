import type { ImageStyle, StyleProp } from 'react-native';
import { unstable_createElement } from 'react-native-web';

export type PictureProps = {
  source: string;
  style?: StyleProp<ImageStyle>;
  /** What a screen reader says; a picture without it is decoration. */
  accessibilityLabel?: string;
  /** Tells the pictures apart that a recycled list row shows in turn. */
  recyclingKey?: string;
  onError?: () => void;
  onLoad?: () => void;
  testID?: string;
};

/** A picture from an address. It loads when it comes near the view, and never holds up drawing. */
export function Picture({
  source,
  style,
  accessibilityLabel,
  recyclingKey,
  onError,
  onLoad,
  testID,
}: PictureProps) {
  return unstable_createElement('img', {
    key: recyclingKey,
    src: source,
    alt: accessibilityLabel ?? '',
    decoding: 'async',
    loading: 'lazy',
    draggable: false,
    onError,
    onLoad,
    style,
    testID,
  });
}
