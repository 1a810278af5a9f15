/*
 * Draws the frame of a field's body in one of two forms. With onPress the whole body is a single
 * Pressable. Without it, a View provides the body context, which offers its children inputRef and
 * a callback for the focus. The focus kept here colours the border, while size, id and disabled
 * come from the surrounding field.
 */
import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, type TextInput, View, type ViewStyle } from 'react-native';
import { FIELD } from '#/platform/formMarks';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { RADIUS } from '../../core/theme/tokens';
import { Pressable } from '../pressable/Pressable';
import { FieldBodyContext } from './FieldBodyContext';
import { useFieldOf } from './FieldContext';

export type FieldBodyProps = {
  children?: ReactNode;
  /** Makes the whole body one button. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The framed row that holds a field's input, icons, texts and small buttons. */
export function FieldBodyInternal({
  children,
  error,
  onPress,
  style,
  testID,
}: FieldBodyProps & { error?: string }) {
  const { disabled, id, size } = useFieldOf('Body');
  const styles = useStyles(sheet);
  const inputRef = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  const context = { inputRef, onFocusChange: setIsFocused };
  // The order settles the border colour: an error covers the focus, and disabled covers both. The
  // caller's style comes last and can override them all.
  const frame = [
    styles.body,
    styles[size],
    isFocused && styles.focused,
    !!error && styles.error,
    disabled && styles.disabled,
    style,
  ];
  // The button is named by two ids, that of the field's label and its own, so a screen reader
  // tells the label together with the body's content. No body context is provided in this form.
  if (onPress) {
    return (
      <Pressable
        {...FIELD}
        aria-labelledby={`${id}label ${id}body`}
        disabled={disabled}
        nativeID={`${id}body`}
        onPress={onPress}
        style={frame}
        testID={testID}
      >
        {children}
      </Pressable>
    );
  }
  // A press beside the input is meant for the input.
  const focusProps = { onClick: () => inputRef.current?.focus() };
  return (
    <FieldBodyContext value={context}>
      <View {...focusProps} style={frame} testID={testID}>
        {children}
      </View>
    </FieldBodyContext>
  );
}

/**
 * The states change the colour of the border and not its width, so the content stays in place when
 * focus or an error comes.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  body: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: color.border,
    backgroundColor: color.form,
  },
  s: { minHeight: 32, paddingHorizontal: 8, gap: 4, borderRadius: RADIUS.s },
  m: { minHeight: 40, paddingHorizontal: 12, gap: 8, borderRadius: RADIUS.m },
  l: { minHeight: 48, paddingHorizontal: 12, gap: 8, borderRadius: RADIUS.m },
  xl: { minHeight: 56, paddingHorizontal: 16, gap: 12, borderRadius: RADIUS.m },
  focused: { borderColor: color.accentBlue },
  error: { borderColor: color.conditionError },
  disabled: { borderColor: 'transparent', backgroundColor: color.formDisabled },
}));
