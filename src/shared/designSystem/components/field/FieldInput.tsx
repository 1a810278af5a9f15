import {
  type Ref,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { inputEnter, inputEnterMark } from '#/platform/focusedInput';
import { inputFit, inputResizeListen } from '#/platform/inputFit';
import { textCaretGet, textCaretSet } from '#/platform/textCaret';
import { textCompositionFollow } from '#/platform/textComposition';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { FieldBodyContext } from './FieldBodyContext';
import { FieldContext } from './FieldContext';
import {
  caretCount,
  caretIndex,
  type FieldInputCorrection,
  fieldInputCorrect,
  fieldInputFault,
  fieldInputTake,
} from './fieldInputCorrection';
import { fieldInputTextStyle } from './fieldSize';
import type { FieldInputFilter } from './inputFilterValue';

export type FieldInputProps = Omit<TextInputProps, 'ref'> & {
  filter?: FieldInputFilter;
  /** Decimal places that the filter "decimal" keeps. */
  maxPrec?: number;
  /** Told why the shown text can't be read, and when that has passed. Keep it the same. */
  onFault?: (fault: string | undefined) => void;
  ref?: Ref<TextInput>;
  /**
   * For a field that means something by being empty: the owner is also told a text that the filter
   * refuses, such as "0" or "65,000", and must check it. Otherwise it is told a number or nothing.
   */
  reportsRefused?: boolean;
};

const FIT_LEAST = 0.5;

/** The text input of a field. Its owner holds the value; a filter decides what the owner is told. */
export function FieldInput({
  filter,
  maxLength,
  maxPrec,
  onBlur,
  onChangeText,
  onFault,
  onFocus,
  ref,
  reportsRefused = false,
  style,
  value = '',
  ...props
}: FieldInputProps) {
  const field = use(FieldContext);
  const body = use(FieldBodyContext);
  const theme = useTheme();
  const styles = useStyles(sheet);
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current!);
  useImperativeHandle(body?.inputRef, () => input.current!);

  const [correction, setCorrection] = useState<FieldInputCorrection | null>(null);
  const { composed, shown } = correction?.reported === value ? correction : { shown: value };
  // Once the owner went on to another value, what was typed must not come back with the old one.
  useEffect(() => {
    setCorrection((latest) => (latest?.reported === value ? latest : null));
  }, [value]);

  const fault = fieldInputFault(shown, filter);
  const setFault = field?.setFault;
  useEffect(() => {
    if (!fault) return;
    const tell = (latest?: string) => {
      setFault?.(latest);
      onFault?.(latest);
    };
    tell(fault);
    return tell;
  }, [fault, onFault, setFault]);

  const isZero = filter === 'decimal' && !value && !!shown && !fault;
  const setIsZero = field?.setIsZero;
  useEffect(() => {
    if (!isZero) return;
    setIsZero?.(true);
    return () => setIsZero?.(false);
  }, [isZero, setIsZero]);

  const change = (text: string, composing?: string) => {
    if (!filter) {
      onChangeText?.(text);
      return;
    }
    const next = fieldInputCorrect(text, filter, maxPrec);
    if (reportsRefused && !next.reported) next.reported = next.shown;
    setCorrection({ ...next, composed: composing });
    // A key that did nothing is no change: the owner may send a code once it is complete.
    if (text !== shown) onChangeText?.(next.reported);
  };
  const caret = useRef<number>(null);
  const isComposing = useRef(false);
  const changeTyped = (typed: string, wasComposed = false) => {
    const isComposed = wasComposed || isComposing.current;
    const text = filter ? fieldInputTake(typed, shown, filter, { isComposed, maxLength }) : typed;
    if (filter && !isComposing.current) {
      // A character that was dropped doesn't move the caret.
      const dropped = Math.max(caretCount(typed) - caretCount(text), 0);
      caret.current = caretCount(typed, textCaretGet(input.current, typed)) - dropped;
    }
    change(text, isComposing.current ? typed : undefined);
  };
  const compositionEnd = useEffectEvent((text: string) => {
    if (filter) changeTyped(text, true);
  });
  useEffect(
    () =>
      textCompositionFollow(input.current, (text) => {
        isComposing.current = text === undefined;
        if (text !== undefined) compositionEnd(text);
      }),
    [],
  );
  // A text that was regrouped would leave the caret at its end, and the next digit with it.
  useLayoutEffect(() => {
    if (caret.current !== null) {
      textCaretSet(input.current, caretIndex(shown, caret.current));
      caret.current = null;
    }
  });

  const shrink = useEffectEvent(() => {
    inputFit(input.current, filter || !shown ? FIT_LEAST : 1);
  });
  // A number whose first digits have left the field reads as another, and a hint can't be scrolled.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another width
  useLayoutEffect(() => shrink(), [shown, props.placeholder]);
  useEffect(() => inputResizeListen(input.current, () => shrink()), []);

  useEffect(() => {
    field?.setOnChange((sent) => {
      // A single line has no room for the break that is often copied with a text.
      const text = props.multiline ? sent : sent.replace(/[\r\n]/g, '');
      change(filter ? fieldInputTake(text, '', filter, { maxLength }) : text.slice(0, maxLength));
    });
  });

  // Not the one that begins a new line, nor one that does something of its own.
  const hasEnter =
    (!props.multiline || props.blurOnSubmit) && !props.onSubmitEditing && !props.returnKeyType;
  const size = field?.size ?? 'm';
  const isDisabled = field?.disabled ?? false;
  const textStyle = fieldInputTextStyle(size, theme);
  return (
    <TextInput
      // For the fields that have no label of their own.
      accessibilityLabel={props.placeholder}
      accessibilityLabelledBy={field && !props.accessibilityLabel ? `${field.id}label` : undefined}
      aria-describedby={field ? `${field.id}error` : undefined}
      aria-invalid={!!field?.error}
      autoComplete={filter && 'off'}
      // In a name, a code or a number the keyboard has nothing to put right.
      autoCorrect={props.multiline ?? false}
      editable={!isDisabled}
      returnKeyType={props.onSubmitEditing && 'go'}
      keyboardType={filter && (filter === 'decimal' ? 'decimal-pad' : 'number-pad')}
      maxLength={filter ? undefined : maxLength}
      onSubmitEditing={() => inputEnter(input.current)}
      placeholderTextColor={theme.color.textHint}
      {...props}
      onBlur={(event) => {
        body?.onFocusChange(false);
        onBlur?.(event);
      }}
      onChangeText={(typed) => changeTyped(typed)}
      onFocus={(event) => {
        body?.onFocusChange(true);
        // One that gets the focus as it comes has no ref yet.
        if (hasEnter) inputEnterMark(event.target);
        onFocus?.(event);
      }}
      ref={input}
      style={[
        styles.input,
        textStyle,
        filter && styles.figures,
        isDisabled && styles.disabled,
        style,
      ]}
      value={composed ?? shown}
    />
  );
}

const sheet = Styles.create(({ theme: { color, font } }) => ({
  input: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    color: color.textHead,
    fontFamily: font.InterRegular,
    outlineStyle: 'none',
  } as object,
  figures: { fontVariant: ['tabular-nums'] },
  disabled: { color: color.textHint },
}));
