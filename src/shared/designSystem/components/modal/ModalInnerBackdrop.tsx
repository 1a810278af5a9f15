/*
 * Draws the dark layer behind a sheet and ties its opacity to the sheet's live position. With an
 * `onPress` it also holds a full-size pressable; without one the layer only dims.
 */
import { useRef } from 'react';
import { Pressable, View } from 'react-native';
import { WAY_OUT } from '#/platform/touchPause';
import { t } from '#/shared/localization/t';
import type { Live } from '#/shared/other/core/live';
import { MODAL_BACKDROP_OPACITY } from '../../core/modal/modalConstants';
import { Styles } from '../../core/style/Styles';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { useStyles } from '../../core/style/useStyles';
import { type SheetIndex, sheetRestTransition } from './sheetMotion';

type ModalInnerBackdropProps = {
  animatedIndex: Live<SheetIndex>;
  onPress?: () => void;
};

/** Dims what lies beneath a sheet, as far as the sheet is open. */
export function ModalInnerBackdrop({ animatedIndex, onPress }: ModalInnerBackdropProps) {
  const styles = useStyles(sheet);
  const backdrop = useRef<View>(null);
  // At index −1 the opacity is 0, at −0.5 half of `MODAL_BACKDROP_OPACITY`, at 0 all of it; the
  // `Math.max` keeps an index below −1 from giving a negative value. The transition runs only at
  // rest, since during a drag it would make the dimming lag behind the finger.
  useLiveStyle(backdrop, animatedIndex, ({ index, isResting }) => ({
    opacity: String(Math.max(0, 1 + index) * MODAL_BACKDROP_OPACITY),
    transition: isResting ? sheetRestTransition('opacity') : 'none',
  }));
  return (
    <View ref={backdrop} style={styles.backdrop}>
      {onPress && (
        <Pressable
          {...WAY_OUT}
          accessibilityLabel={t('global.modal.close')}
          accessibilityRole="button"
          tabIndex={-1}
          onPress={onPress}
          style={styles.press}
          testID="ModalBackdrop"
        />
      )}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  backdrop: { ...Styles.absoluteFill, backgroundColor: theme.color.accentBlack },
  press: { cursor: 'auto', flex: 1 },
}));
