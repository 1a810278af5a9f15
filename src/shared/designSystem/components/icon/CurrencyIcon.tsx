import { useState } from 'react';
import type { ImageStyle, StyleProp } from 'react-native';
import { Picture } from '#/platform/Picture';
import { CurrencyIconDefault } from './CurrencyIconDefault';
import { ICON_SIZE_DEFAULT } from './Icon';

type CurrencyIconProps = {
  /** The address of the currency's logo. */
  url?: string | null;
  size?: number;
  style?: StyleProp<ImageStyle>;
  /** The ticker, for rows that a list uses again. */
  recyclingKey?: string;
};

/** A currency's logo, or a plain coin when there is none or it doesn't load. */
export function CurrencyIcon({
  url,
  size = ICON_SIZE_DEFAULT,
  style,
  recyclingKey,
}: CurrencyIconProps) {
  const [failedUrl, setFailedUrl] = useState<string>();
  if (!url || url === failedUrl) return <CurrencyIconDefault size={size} style={style} />;
  return (
    <Picture
      key={recyclingKey}
      onError={() => setFailedUrl(url)}
      source={url}
      style={[{ width: size, height: size, borderRadius: size / 2 }, style]}
    />
  );
}
