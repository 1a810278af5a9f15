// biome-ignore-all lint/correctness/noComponentHookFactories: each is made once, while its module loads.
import { createContext, type FunctionComponent, type ReactNode, use } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorWithOpacity } from '../../core/theme/color';
import type { Color, Theme } from '../../core/theme/theme';
import { themeCached } from '../../core/theme/themeCached';
import { uiComponentError } from '../../core/uiComponentError';
import { Icon, type IconProps } from '../icon/Icon';
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { useIsPressed } from '../pressable/useIsPressed';
import { Text, type TextProps } from '../text/Text';
import { ButtonLoader, type ButtonLoaderProps } from './ButtonLoader';
import { ButtonSizeContext } from './ButtonSizeContext';
import { buttonPressHandler } from './buttonPressHandler';
import {
  type ButtonSize,
  baseButtonTextStyle,
  buttonSizedIconSize,
  buttonSizedStyle,
  buttonSizedTextVariant,
} from './buttonSized';
import { useAutoLoading } from './useAutoLoading';

export type ButtonProps = Omit<PressableProps, 'onPress' | 'style' | 'children' | 'disabled'> & {
  size?: ButtonSize;
  disabled?: boolean;
  /** Shows the loader while the promise that `onPress` returned is pending. */
  autoLoading?: boolean;
  /**
   * May return anything. A promise has to be returned, not just started, for `autoLoading` to
   * follow it.
   */
  onPress?: (() => unknown) | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Any button: the component and the parts that its content is made of. */
export type ButtonMember = FunctionComponent<ButtonProps> & {
  Text: FunctionComponent<TextProps>;
  Icon: FunctionComponent<IconProps>;
  Loader: FunctionComponent<ButtonLoaderProps>;
};

type ButtonState = 'normal' | 'pressed' | 'disabled';

/** How a family looks in each state, in one theme. */
type ButtonLook = {
  container: Record<ButtonState, ViewStyle>;
  text: Record<ButtonState, string>;
  icon: Record<ButtonState, Color>;
  /**
   * Icons fade by the opacity of their style, whereas a disabled label carries its fading in the
   * colour itself.
   */
  iconDisabledOpacity: number;
};

type ButtonFamilyOptions = {
  look: (theme: Theme) => ButtonLook;
  defaultSize?: ButtonSize;
  /** The box of a size, when it isn't the size table's. */
  sizedStyle?: (size: ButtonSize) => ViewStyle;
};

/**
 * What the button works out once per render and its parts read, so that label and icon can't
 * disagree with the box about size or state.
 */
type ButtonContextValue = { size: ButtonSize; state: ButtonState; look: ButtonLook };

/** The disabled label of every family but the plain one. */
export function disabledTextColor(theme: Theme): string {
  return colorWithOpacity(theme.color.accentBlackInvert, 0.2);
}

const label = Styles.create({ base: baseButtonTextStyle });

/** Makes a button with its parts. The families differ in their look alone. */
export function buttonFamily(
  name: string,
  { look: lookOf, defaultSize = 'm', sizedStyle = buttonSizedStyle }: ButtonFamilyOptions,
): ButtonMember {
  // Only the containers become styles; the text and icon entries are plain colours that the parts
  // pass on as properties.
  const lookCached = themeCached((theme) => {
    const look = lookOf(theme);
    return { ...look, container: Styles.create(look.container) };
  });
  // Boxes don't depend on the theme, so they are made once per family. `sizedStyle` therefore runs
  // for all four sizes at once, even if only one is ever drawn.
  const boxes = Styles.create({
    l: sizedStyle('l'),
    m: sizedStyle('m'),
    s: sizedStyle('s'),
    xs: sizedStyle('xs'),
  });
  // Each family has a context of its own, so the parts must come from the same member as the
  // button: ButtonPrimary.Text inside a ButtonPlain throws.
  const Context = createContext<ButtonContextValue | null>(null);

  function useButton(part: string): ButtonContextValue {
    const button = use(Context);
    if (!button) throw uiComponentError(name, part);
    return button;
  }

  function Button({
    size: ownSize,
    disabled = false,
    autoLoading = false,
    onPress,
    onPressIn,
    onPressOut,
    style,
    children,
    ...props
  }: ButtonProps) {
    const look = lookCached(useTheme());
    // The button's own size wins, then the surrounding context, then the family's default. With
    // 'l' in the context, a button without a size is 'l' and one with size 's' stays 's'. `use`
    // may be skipped by the `??`, which `useContext` may not.
    const size = ownSize ?? use(ButtonSizeContext) ?? defaultSize;
    const { isPending, onPendingChange } = useAutoLoading(autoLoading);
    const [pressed, pressHandlers] = useIsPressed({ onPressIn, onPressOut });
    // Busy either because the owner says so or because the followed promise is pending. The button
    // adds a loader only for the second; an owner that sets `isBusy` puts the Loader part among
    // the children, as ButtonSimple does.
    const isBusy = props.isBusy || isPending;
    // Disabled and busy share one look and both beat pressed, so a button that turns busy under
    // the finger leaves its pressed colours at once.
    const state = disabled || isBusy ? 'disabled' : pressed ? 'pressed' : 'normal';
    // The pressable is told of busy and disabled apart: when both hold it gets `disabled` false
    // and `isBusy` true. The press handlers and `isBusy` follow the spread, so that the raw
    // `isBusy` in the props can't undo the merged one.
    return (
      <Context value={{ size, state, look }}>
        <Pressable
          isControl
          disabled={disabled && !isBusy}
          onPendingChange={onPendingChange}
          onPress={buttonPressHandler(onPress)}
          style={[boxes[size], look.container[state], style]}
          {...props}
          {...pressHandlers}
          isBusy={isBusy}
        >
          {children}
          {isPending && <ButtonLoader size={size} />}
        </Pressable>
      </Context>
    );
  }

  function ButtonText({ style, ...props }: TextProps) {
    const { size, state, look } = useButton('Text');
    return (
      <Text
        color={look.text[state]}
        font="InterMedium"
        testID="ButtonText"
        variant={buttonSizedTextVariant(size)}
        {...props}
        style={style ? [label.base, style] : label.base}
      />
    );
  }

  // A colour given by the caller replaces the state's colour, but the icon is still dimmed while
  // disabled. The caller's style comes after the dimming and can override it.
  function ButtonIcon({ color, size: ownSize, style, ...props }: IconProps) {
    const { size, state, look } = useButton('Icon');
    const dimmed = state === 'disabled' && { opacity: look.iconDisabledOpacity };
    return (
      <Icon
        {...props}
        color={color ?? look.icon[state]}
        size={ownSize ?? buttonSizedIconSize(size)}
        style={dimmed ? [dimmed, style] : style}
      />
    );
  }

  // Takes the size from the button around it, unless it is given one.
  function Loader(props: ButtonLoaderProps) {
    return <ButtonLoader size={useButton('Loader').size} {...props} />;
  }

  Button.displayName = name;
  return Object.assign(Button, { Text: ButtonText, Icon: ButtonIcon, Loader });
}
