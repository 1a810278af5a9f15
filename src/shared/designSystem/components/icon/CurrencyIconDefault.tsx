/*
 * Draws the coin at one size, given both as the drawing's width and height and as a style, with
 * the caller's style composed after it.
 */
import type { ImageStyle, StyleProp } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { ICON_SIZE_DEFAULT } from './Icon';
import { SvgCoin } from './SvgCoin';

type CurrencyIconDefaultProps = { size?: number; style?: StyleProp<ImageStyle> };

/** The coin that stands for a currency without a logo. */
export function CurrencyIconDefault({ size = ICON_SIZE_DEFAULT, style }: CurrencyIconDefaultProps) {
  return (
    <SvgCoin
      height={size}
      style={Styles.compose({ width: size, height: size }, style)}
      width={size}
    />
  );
}
