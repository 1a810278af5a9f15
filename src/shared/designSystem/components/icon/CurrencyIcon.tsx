import { useEffect, useState } from 'react';
import { Image, type ImageStyle, type StyleProp } from 'react-native';
import { Picture } from '#/platform/Picture';
import { retryPause } from '#/shared/other/core/retryPause';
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

/** Asks for a picture out of sight until it is there. Returns what ends that. */
function pictureAwait(url: string, onThere: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  let isWanted = true;
  const ask = (failureCount: number) => {
    timer = setTimeout(() => {
      Image.prefetch(url).then(
        () => isWanted && onThere(),
        () => isWanted && ask(failureCount + 1),
      );
    }, retryPause(failureCount));
  };
  ask(1);
  return () => {
    isWanted = false;
    clearTimeout(timer);
  };
}

/** A currency's logo, or a plain coin when there is none and while it doesn't load. */
export function CurrencyIcon({
  url,
  size = ICON_SIZE_DEFAULT,
  style,
  recyclingKey,
}: CurrencyIconProps) {
  const [failedUrl, setFailedUrl] = useState<string>();
  useEffect(() => {
    if (url && url === failedUrl) return pictureAwait(url, () => setFailedUrl(undefined));
  }, [url, failedUrl]);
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
