/*
 * Builds a pressable from the size table and hands its size down by context, from which the text
 * and icon parts take their measures. It stands apart from the button families: there is no look
 * per state and no loader, and its parts don't work inside a family's button.
 */
import { createContext, use } from 'react';
import { uiComponentError } from '../../core/uiComponentError';
import { Icon, type IconProps } from '../icon/Icon';
import { Pressable } from '../pressable/Pressable';
import { Text, type TextProps } from '../text/Text';
import type { ButtonProps } from './buttonFamily';
import { buttonPressHandler } from './buttonPressHandler';
import {
  type ButtonSize,
  buttonSizedIconSize,
  buttonSizedStyle,
  buttonSizedTextVariant,
} from './buttonSized';

export type ButtonSizedProps = Omit<ButtonProps, 'autoLoading'>;

const SizeContext = createContext<ButtonSize | null>(null);

/**
 * The context is null outside a ButtonSized, so a stray part throws with its name instead of
 * drawing at a guessed size.
 */
function useSize(part: string): ButtonSize {
  const size = use(SizeContext);
  if (!size) throw uiComponentError('ButtonSized', part);
  return size;
}

/** A button with the measures of its size and no colours, for owners that style it themselves. */
export function ButtonSized({ size = 'm', onPress, style, ...props }: ButtonSizedProps) {
  return (
    <SizeContext value={size}>
      <Pressable
        isControl
        {...props}
        onPress={buttonPressHandler(onPress)}
        style={[buttonSizedStyle(size), style]}
      />
    </SizeContext>
  );
}

// The props follow the defaults, so an owner can replace the colour, font or variant.
ButtonSized.Text = function ButtonSizedText({ style, ...props }: TextProps) {
  return (
    <Text
      color="textHead"
      font="InterMedium"
      variant={buttonSizedTextVariant(useSize('Text'))}
      {...props}
      style={[{ flexShrink: 1 }, style]}
    />
  );
};

ButtonSized.Icon = function ButtonSizedIcon(props: IconProps) {
  return <Icon size={buttonSizedIconSize(useSize('Icon'))} {...props} />;
};
