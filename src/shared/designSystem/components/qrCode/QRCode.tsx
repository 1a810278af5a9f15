import { useMutation } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Picture, type PictureProps } from '#/platform/Picture';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { qrCodeMutation } from './qrCodeMutation';

type QRCodeProps = Omit<PictureProps, 'source' | 'style' | 'onError'> & {
  /** The text to encode. */
  data: string;
  size?: 120 | 160;
  style?: StyleProp<ViewStyle>;
};

/** A QR code on a white card; the card stays empty until the picture is there. */
export function QRCode({ data, size = 160, style, ...props }: QRCodeProps) {
  const styles = useStyles(sheet);
  const { mutate, data: picture, variables } = useMutation(qrCodeMutation());
  useEffect(() => mutate({ url: data }), [mutate, data]);
  const [broken, setBroken] = useState<string>();
  // Never the code of an earlier text: somebody might send money to it.
  const isCurrent = variables?.url === data;
  return (
    <View style={[styles.card, styles[size], style]}>
      {isCurrent && picture && picture !== broken && (
        <Picture
          {...props}
          onError={() => setBroken(picture)}
          source={`data:image/png;base64,${picture}`}
          style={styles.picture}
        />
      )}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: { backgroundColor: theme.color.accentWhite, borderRadius: 8, overflow: 'hidden' },
  120: { height: 120, padding: 4, width: 120 },
  160: { height: 160, padding: 8, width: 160 },
  picture: { height: '100%', width: '100%' },
}));
