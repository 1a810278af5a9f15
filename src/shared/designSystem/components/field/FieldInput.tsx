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
import { fieldFillFollow } from '#/platform/fieldFill';
import { inputEnter, inputEnterMark } from '#/platform/fieldOrder';
import { inputFit, inputResizeListen } from '#/platform/inputFit';
import { keyboardDismiss } from '#/platform/keyboard';
import { textCaretGet, textSelectionKeep } from '#/platform/textCaret';
import { textCompositionFollow } from '#/platform/textComposition';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { FieldBodyContext } from './FieldBodyContext';
import { FieldContext } from './FieldContext';
import {
  type FieldInputCorrection,
  fieldInputCorrect,
  fieldInputFault,
  fieldInputTake,
} from './fieldInputCorrection';
import { editSelection, type FieldInputEdit } from './fieldInputEdit';
import { fieldInputTextStyle } from './fieldSize';
import type { FieldInputFilter } from './inputFilterValue';
import { SelectionKeep } from './SelectionKeep';
import { nameRead } from './textVisible';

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
  /**
   * What a text means that has no filter: that is what the owner is told, and what the field shows once
   * the user has left it. A name by default; null for a message or password, which counts as written.
   */
  textRead?: ((text: string) => string) | null;
};

const FIT_LEAST = 0.5;

/** The text input of a field. Its owner holds the value; a filter decides what the owner is told. */
export function FieldInput({
  filter,
  maxLength,
  maxPrec,
  multiline = false,
  onBlur,
  onChangeText,
  onFault,
  onFocus,
  ref,
  reportsRefused = false,
  style,
  textRead = multiline ? null : nameRead,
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

  const rule = { filter, maxLength, precision: maxPrec, textRead };
  const change = (edit: FieldInputEdit, composing?: string) => {
    const next = fieldInputCorrect(fieldInputTake(edit, shown, rule), rule);
    if (reportsRefused && !next.reported) next.reported = next.shown;
    setCorrection({ ...next, composed: composing });
    // A key that did nothing is no change: the owner may send a code once it is complete.
    if (next.shown !== shown) onChangeText?.(next.reported);
  };
  const isComposing = useRef(false);
  const changeTyped = (text: string) => {
    const edit = { before: composed ?? shown, caret: textCaretGet(input.current, text), text };
    change(edit, isComposing.current ? text : undefined);
    if (isComposing.current) return;
    textSelectionKeep(input.current, text, (latest) => editSelection(edit, latest));
  };
  const compositionEnd = useEffectEvent(changeTyped);
  useEffect(
    () =>
      textCompositionFollow(input.current, (text) => {
        isComposing.current = text === undefined;
        if (text !== undefined) compositionEnd(text);
      }),
    [],
  );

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
      const text = multiline ? sent : sent.replace(/[\r\n]/g, '');
      change({ before: shown, caret: text.length, text });
      if (!filter) setCorrection(null);
      fieldFillFollow(input.current);
    });
  });

  // Not the one that begins a new line, nor one that does something of its own.
  const hasEnter =
    (!multiline || props.blurOnSubmit) && !props.onSubmitEditing && !props.returnKeyType;
  const size = field?.size ?? 'm';
  const isDisabled = field?.disabled ?? false;
  const textStyle = fieldInputTextStyle(size, theme);
  return (
    <SelectionKeep input={input}>
      <TextInput
        // For the fields that have no label of their own.
        accessibilityLabel={props.placeholder}
        accessibilityLabelledBy={
          field && !props.accessibilityLabel ? `${field.id}label` : undefined
        }
        aria-describedby={field ? `${field.id}error` : undefined}
        aria-invalid={!!field?.error}
        autoComplete={filter && 'off'}
        // In a name, a code or a number the keyboard has nothing to put right.
        autoCorrect={multiline}
        // Whoever searches by a key goes on from there, and so does who has sent a form that is refused.
        blurOnSubmit={multiline || props.onSubmitEditing ? undefined : false}
        editable={!isDisabled}
        returnKeyType={props.onSubmitEditing && 'go'}
        keyboardType={filter && (/decimal|level/.test(filter) ? 'decimal-pad' : 'number-pad')}
        maxLength={filter || textRead ? undefined : maxLength}
        multiline={multiline}
        onSubmitEditing={hasEnter ? () => inputEnter(input.current) : keyboardDismiss}
        placeholderTextColor={theme.color.textHint}
        {...props}
        onBlur={(event) => {
          body?.onFocusChange(false);
          if (!filter) setCorrection(null);
          onBlur?.(event);
        }}
        onChangeText={changeTyped}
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
    </SelectionKeep>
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
