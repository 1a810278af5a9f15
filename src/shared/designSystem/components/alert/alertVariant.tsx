// biome-ignore-all lint/correctness/noComponentHookFactories: each is made once, while its module loads.
import { createContext, type FunctionComponent, use } from 'react';
import { View, type ViewProps } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import { RADIUS, SPACE } from '../../core/theme/tokens';
import { uiComponentError } from '../../core/uiComponentError';
import type { ButtonMember } from '../button/buttonFamily';
import { buttonSecondaryVariant } from '../button/buttonSecondaryVariant';
import { Icon, type IconProps } from '../icon/Icon';
import { Text, type TextProps } from '../text/Text';

/**
 * These are names of theme colours, not colour values. The background is looked up in the current
 * theme when the styles are made, and the other two are handed on by name.
 */
type Options = {
  backgroundColor: ThemeColorName;
  contentColor: ThemeColorName;
  buttonColorPressed: ThemeColorName;
};

/** A notice box of one tone, with the parts that its content is made of. */
export type AlertMember = FunctionComponent<ViewProps> & {
  Header: FunctionComponent<ViewProps>;
  Icon: FunctionComponent<IconProps>;
  Title: FunctionComponent<TextProps>;
  Text: FunctionComponent<TextProps>;
  Button: ButtonMember;
  ButtonContainer: FunctionComponent<ViewProps>;
};

/**
 * Meant to be called at module level, once for each tone. A call during render would make new
 * component types each time, and React would then unmount and remount everything inside the alert.
 */
export function alertVariant(
  name: string,
  { backgroundColor, contentColor, buttonColorPressed }: Options,
): AlertMember {
  // Each tone has a context of its own, so `AlertError.Title` inside an `AlertWarning` throws just
  // as it does outside any alert.
  const InsideContext = createContext(false);
  const box = Styles.create(({ theme }) => ({
    tone: { backgroundColor: theme.color[backgroundColor] },
  }));

  function useInside(part: string) {
    if (!use(InsideContext)) throw uiComponentError(name, part);
  }

  function Alert({ style, ...props }: ViewProps) {
    const { tone } = useStyles(box);
    // `value` without a value passes `true`. In the style list later entries win, so the caller's
    // `style` can override both the shared box and the tone.
    return (
      <InsideContext value>
        <View {...props} style={[styles.box, tone, style]} />
      </InsideContext>
    );
  }

  function Header({ style, ...props }: ViewProps) {
    useInside('Header');
    return <View {...props} style={[styles.header, style]} />;
  }

  function AlertIcon(props: IconProps) {
    useInside('Icon');
    // The props are spread last, so a caller may replace the colour or the size of 20.
    return <Icon color={contentColor} size={20} {...props} />;
  }

  function Title({ style, ...props }: TextProps) {
    useInside('Title');
    // `style` is taken out of the props and merged, because a spread `style` would replace
    // `styles.text` and lose its shrinking.
    return <Text color={contentColor} variant="h5" {...props} style={[styles.text, style]} />;
  }

  function AlertText({ style, ...props }: TextProps) {
    useInside('Text');
    return <Text color={contentColor} variant="body" {...props} style={[styles.text, style]} />;
  }

  function ButtonContainer({ style, ...props }: ViewProps) {
    useInside('ButtonContainer');
    return <View {...props} style={[styles.buttons, style]} />;
  }

  // The inner function is called `Alert` for every tone, so the display name is what tells them
  // apart in developer tools.
  Alert.displayName = name;
  return Object.assign(Alert, {
    Header,
    Icon: AlertIcon,
    Title,
    Text: AlertText,
    Button: buttonSecondaryVariant(`${name}.Button`, {
      contentColor,
      contentColorPressed: buttonColorPressed,
      defaultSize: 's',
    }),
    ButtonContainer,
  });
}

/**
 * `flexShrink` lets a long title wrap beside the icon; React Native's default of 0 would let it
 * run past the edge of the header row.
 */
const styles = Styles.create({
  box: {
    gap: SPACE.xs,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
    borderRadius: RADIUS.m,
  },
  header: { alignItems: 'flex-start', flexDirection: 'row', gap: SPACE.s },
  text: { flexShrink: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s, paddingTop: SPACE.s },
});
