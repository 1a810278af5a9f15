/*
 * Draws the picture in a frame of the chosen shape, or a loader in the same frame while `source`
 * is null. It fetches nothing itself: the caller passes the bare base64, which gets its data URI
 * prefix here.
 */
import { View } from 'react-native';
import { Picture } from '#/platform/Picture';
import { Loader, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalShareOrientation } from './modalShareOrientation';

type ModalShareImageProps = {
  orientation: ModalShareOrientation;
  /** Bare base64; null while there is no picture. */
  source: string | null;
};

/** The share picture, or its place while it loads. */
export function ModalShareImage({ orientation, source }: ModalShareImageProps) {
  const styles = useStyles(sheet);
  const isVertical = orientation === ModalShareOrientation.Vertical;
  return (
    <View style={[styles.frame, isVertical ? styles.vertical : styles.square]}>
      {source ? (
        <Picture
          accessibilityLabel={t('modalShare.picture')}
          source={`data:image/png;base64,${source}`}
          style={styles.picture}
          testID="ModalShareImage"
        />
      ) : (
        <Loader size={32} />
      )}
    </View>
  );
}

/**
 * The frame has its size before any picture arrives, so the sheet doesn't jump: 320 by 320 for the
 * square, 225 wide and 225 / (9 / 16) = 400 high for the vertical one.
 */
const sheet = Styles.create(({ theme }) => ({
  frame: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 16,
    justifyContent: 'center',
    maxWidth: '100%',
    overflow: 'hidden',
  },
  square: { aspectRatio: 1, width: 320 },
  vertical: { aspectRatio: 9 / 16, width: 225 },
  picture: { height: '100%', objectFit: 'cover', width: '100%' },
}));
