/*
 * Lays a rounded layer with a centred spinner over the whole of its parent. The layer is the touch
 * responder for what starts on it, unless the caller's props say otherwise, and it is handed to
 * buttonBusyMark once mounted.
 */
import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { buttonBusyMark } from '#/platform/focus';
import { always } from '#/shared/other/core/always';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Loader } from '../loader/Loader';
import type { ButtonSize } from './buttonSized';

export type ButtonLoaderProps = ViewProps & { size?: ButtonSize };

/** Covers a button's content while its action runs, and keeps touches from it. */
export function ButtonLoader({ size, style, ...props }: ButtonLoaderProps) {
  const styles = useStyles(sheet);
  const layer = useRef<View>(null);
  // A layout effect, so the ref is already set and the mark is there before the first paint.
  // Whatever buttonBusyMark returns goes to React as the effect's clean-up.
  useLayoutEffect(() => buttonBusyMark(layer.current), []);
  return (
    <View ref={layer} onStartShouldSetResponder={always} {...props} style={[styles.layer, style]}>
      <Loader size={size === 'xs' ? 16 : 24} />
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  layer: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.color.bgLayer3,
    borderRadius: 1000,
  },
}));
