import { View, type ViewProps } from 'react-native';
import {
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { textBeside } from '#/shared/designSystem/core/style/textBeside';
import { t } from '#/shared/localization/t';

type ActionButtonProps = {
  Icon: IconDrawing;
  /** A translation key. */
  label: string;
  onPress: () => unknown;
  /** Changes the look only: the press still arrives, to say why nothing can be done. */
  disabled?: boolean;
  testID?: string;
};

/** One thing that can be done with funds. */
export function ActionButton({
  Icon: Drawing,
  disabled,
  label,
  onPress,
  testID,
}: ActionButtonProps) {
  const styles = useStyles(sheet);
  const text = t(label);
  return (
    <Pressable onPress={() => onPress()} style={styles.button} testID={testID}>
      <View style={[styles.square, disabled && styles.squareDisabled]}>
        <Icon color={disabled ? 'conditionError' : 'iconPrimary'} Icon={Drawing} size={22} />
      </View>
      <Text
        adjustsFontSizeToFit
        color="textHead"
        numberOfLines={text.split('\n').length}
        style={[styles.label, textBeside(12, 18)]}
        variant="body-s"
      >
        {text}
      </Text>
    </Pressable>
  );
}

/** Action buttons side by side, in equal shares of the width. */
export function ActionRow({ style, ...props }: ViewProps) {
  return <View {...props} style={[useStyles(sheet).row, style]} />;
}

const sheet = Styles.create(({ theme }) => ({
  row: { flexDirection: 'row', justifyContent: 'center' },
  button: { alignItems: 'center', flex: 1, gap: 6, maxWidth: 76 },
  square: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    height: 52,
    justifyContent: 'center',
    width: 52,
  },
  squareDisabled: { backgroundColor: theme.color.conditionErrorBg },
  label: { alignSelf: 'stretch', textAlign: 'center' },
}));
