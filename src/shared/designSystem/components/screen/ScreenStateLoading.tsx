/*
 * Covers the parent with the theme's background and a loader in its middle. The fill is absolute,
 * so it takes no room in the layout, and the caller's `style` comes last, so it wins over the
 * sheet.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Loader } from '../loader/Loader';

type ScreenStateLoadingProps = { style?: StyleProp<ViewStyle>; testID?: string };

/** Stands for a whole screen while its first data is on the way. */
export function ScreenStateLoading({ style, testID }: ScreenStateLoadingProps) {
  const { screen } = useStyles(sheet);
  return (
    <View style={[screen, style]} testID={testID}>
      <Loader size={32} />
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  screen: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    backgroundColor: theme.color.bg,
    justifyContent: 'center',
  },
}));
