/*
 * Draws one row for a sign-in provider, with its logo, name, linked account and a button to
 * connect or disconnect. The row holds no state and makes no request: isConnected selects the
 * button's look and text, and a press goes to the parent.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  Icon,
  type IconDrawing,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The parent supplies finished texts and the current state, so the row changes only when new props
 * arrive.
 */
type AccountConnectionItemProps = {
  provider: AuthProvider;
  name: string;
  /** The linked account, or that there is none. */
  email: string;
  Icon: IconDrawing;
  isConnected: boolean;
  /**
   * Called for both connecting and disconnecting, so the parent has to choose the action from its
   * own state.
   */
  onConnectionPress: () => unknown;
  /** The last row has no line below it. */
  isLast?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** One company whose accounts can open the user's account. */
export function AccountConnectionItem({
  provider,
  name,
  email,
  Icon: Logo,
  isConnected,
  onConnectionPress,
  isLast = false,
  style,
}: AccountConnectionItemProps) {
  // Logo is the Icon prop under another name, which keeps the shared Icon component usable in the
  // row.
  const styles = useStyles(sheet);
  // The line is left out for the last row, and the caller's style comes last so that it wins. A
  // long name is cut to one line, while the linked account shrinks its font to fit.
  return (
    <View style={[styles.row, !isLast && styles.line, style]}>
      <Icon Icon={Logo} size={32} />
      <View style={{ flex: 1 }}>
        <Text color="textHead" font="InterMedium" numberOfLines={1}>
          {name}
        </Text>
        <Text adjustsFontSizeToFit numberOfLines={1}>
          {email}
        </Text>
      </View>
      <ButtonSimple
        autoLoading
        Button={isConnected ? ButtonSecondary : ButtonPrimary}
        onPress={onConnectionPress}
        size="s"
        testID={`AccountAuthProvidersConnect-${provider}`}
        text={
          isConnected ? t('oAuthContainer.button.disconnect') : t('oAuthContainer.button.connect')
        }
      />
    </View>
  );
}

/**
 * minHeight keeps the rows at least 72 high but lets them grow with larger text.
 */
const sheet = Styles.create(({ theme }) => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, minHeight: 72 },
  line: { borderBottomColor: theme.color.border, borderBottomWidth: 1 },
}));
