/*
 * Lays out a full-height message about an account: icon, title and text, then optional boxes for
 * the nickname and for extra content, and a button to support at the bottom. It holds no state and
 * makes no requests; the caller supplies the wording and the icon, and the component itself
 * handles only copying the nickname and opening support.
 */
import Copy from 'lucide-react-native/icons/copy';
import Headset from 'lucide-react-native/icons/headset';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonPlain,
  ButtonPrimaryWhite,
  ButtonSimple,
  type Color,
  clipboardWrite,
  colorResolve,
  colorWithOpacity,
  Icon,
  type IconDrawing,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

type AuthAccountStateProps = {
  /**
   * The component and not an element, since the size and the white colour are set here. It is
   * renamed to `Drawing` on the way in, because `Icon` is also the design system's wrapper.
   */
  Icon: IconDrawing;
  /** Of the circle behind the icon. */
  color: Color;
  title: string;
  text: string;
  /** What support asks for. */
  nickname?: string;
  /**
   * Shown in a box of its own below the nickname; without it the box is left out too.
   */
  children?: ReactNode;
};

/** Tells why an account can't be signed in to, and leads to those who can help. */
export function AuthAccountState({
  Icon: Drawing,
  color,
  title,
  text,
  nickname,
  children,
}: AuthAccountStateProps) {
  const navigation = useNavigation();
  const theme = useTheme();
  const styles = useStyles(sheet);
  // The nickname is cut to one line on the screen, but the copy button writes it in full. The
  // empty `space` view takes up the height that is left and so pushes the support button down.
  return (
    <View style={styles.content}>
      <View style={[styles.circle, { backgroundColor: colorResolve(color, theme) }]}>
        <Icon color="accentWhite" Icon={Drawing} size={32} />
      </View>
      <Text.Heading style={styles.centered}>{title}</Text.Heading>
      <Text style={styles.centered} variant="body-l">
        {text}
      </Text>
      {nickname && (
        <View style={[styles.box, styles.nickname]}>
          <View style={{ flex: 1 }}>
            <Text variant="body-s">{t('auth.state.nickname')}</Text>
            <Text numberOfLines={1} selectable variant="h4">
              {nickname}
            </Text>
          </View>
          <ButtonIcon
            accessibilityLabel={t('auth.state.copy')}
            Button={ButtonPlain}
            Icon={Copy}
            onPress={() => clipboardWrite(nickname)}
            testID="CopyNickname"
          />
        </View>
      )}
      {children && <View style={styles.box}>{children}</View>}
      <View style={styles.space} />
      <ButtonSimple
        Button={ButtonPrimaryWhite}
        IconLeft={Headset}
        onPress={() => navigation.navigate('Support')}
        size="l"
        style={styles.button}
        testID="ContactSupport"
        text={t('auth.state.support')}
      />
    </View>
  );
}

/**
 * `space` can only grow if `content` does, so both need their `flexGrow`. The circle's radius is
 * half its side, which is what makes it round.
 */
const sheet = Styles.create(({ theme }) => ({
  box: {
    alignSelf: 'stretch',
    backgroundColor: colorWithOpacity(theme.color.accentBlack, 0.4),
    borderRadius: 16,
    padding: 16,
  },
  button: { alignSelf: 'stretch' },
  centered: { textAlign: 'center' },
  circle: {
    alignItems: 'center',
    borderRadius: 32,
    height: 64,
    justifyContent: 'center',
    width: 64,
  },
  content: { alignItems: 'center', flexGrow: 1, gap: 16 },
  nickname: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  space: { flexGrow: 1 },
}));
