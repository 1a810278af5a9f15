import { View, type ViewProps } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';

/** The bar that tells that a toast can be pushed away. */
export function ToastCloseIndicator({ style, ...props }: ViewProps) {
  const { bar } = useStyles(sheet);
  return <View {...props} style={[style, bar]} />;
}

const sheet = Styles.create(({ theme }) => ({
  bar: { backgroundColor: theme.color.accentWhite, borderRadius: 2, height: 3, width: 40 },
}));
