import { View, type ViewProps } from 'react-native';
import { always } from '#/shared/other/core/always';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Loader } from '../loader/Loader';
import type { ButtonSize } from './buttonSized';

export type ButtonLoaderProps = ViewProps & { size?: ButtonSize };

/** Covers a button's content while its action runs, and keeps touches from it. */
export function ButtonLoader({ size, style, ...props }: ButtonLoaderProps) {
  const styles = useStyles(sheet);
  return (
    <View onStartShouldSetResponder={always} {...props} style={[styles.layer, style]}>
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
