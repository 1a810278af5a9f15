/*
 * Draws a text field that grows with its content, with actions and a send button beside it and a
 * hint below. Typed text goes out through `onChangeText` and comes back as `value`. The Enter
 * listener and the button both hand the trimmed text to `onSend`. Nothing here empties the field
 * afterwards: the owner does that by passing a new `value`.
 */
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { TextInput, View } from 'react-native';
import { enterSendListen } from '#/platform/enterSend';
import { FOCUS_STAYS } from '#/platform/focusedInput';
import { t } from '#/shared/localization/t';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { RADIUS } from '../../core/theme/tokens';
import { ButtonPrimary } from '../button/buttons';
import { ChatInputAction } from './ChatInputAction';
import { ChatInputHint } from './ChatInputHint';
import { chatInputSendIndication } from './chatInputSendIndication';

export type ChatInputProps = {
  value: string;
  onChangeText: (text: string) => void;
  /**
   * Gets the text without the white space around it.
   */
  onSend: (text: string) => void;
  placeholder?: string;
  /**
   * Stops typing as well as sending, whereas `loading` leaves the field editable.
   */
  disabled?: boolean;
  /** While the last message is being sent. */
  loading?: boolean;
  /** About the last message. */
  error?: string;
  /**
   * Stands before the send button, in the same row.
   */
  actions?: ReactNode;
  autoCorrect?: boolean;
  testID?: string;
};

/**
 * Sets both the line height of the text and the limits of the field, which must agree: five lines
 * make 110, and longer text scrolls.
 */
const LINE_HEIGHT = 22;
const LINES_MAX = 5;

function ChatInputComposer({
  actions,
  disabled = false,
  error,
  loading = false,
  onSend,
  testID,
  value,
  ...input
}: ChatInputProps) {
  const { color } = useTheme();
  const styles = useStyles(sheet);
  // White space alone counts as empty. The field itself keeps showing the untrimmed `value`.
  const text = value.trim();
  const canSend = !disabled && !loading && text !== '';
  const field = useRef<TextInput>(null);
  // The listener is attached once, yet has to see the current text and `onSend`; a plain closure
  // would keep those of the first render. It checks `canSend` itself, since Enter doesn't pass
  // through the button and its disabled state.
  const enter = useEffectEvent(() => canSend && onSend(text));
  // Refs are set before effects run, so the field exists here. What `enterSendListen` returns
  // becomes the effect's cleanup.
  useEffect(() => enterSendListen(field.current, () => enter()), []);
  return (
    <View style={styles.container}>
      <View style={[styles.frame, !!error && styles.error, disabled && styles.disabled]}>
        <TextInput
          {...input}
          aria-label={input.placeholder}
          editable={!disabled}
          multiline
          placeholderTextColor={color.textHint}
          ref={field}
          style={styles.input}
          testID={testID}
          value={value}
        />
        <View style={styles.buttons}>
          {actions}
          <ButtonPrimary
            {...FOCUS_STAYS}
            accessibilityLabel={t('chatInput.send')}
            disabled={disabled || !text}
            isBusy={loading}
            onPress={() => onSend(text)}
            pressIndication={chatInputSendIndication}
            size="s"
            style={styles.send}
            testID={testID && `${testID}Send`}
          >
            <ButtonPrimary.Icon Icon={ArrowUp} />
            {loading && <ButtonPrimary.Loader />}
          </ButtonPrimary>
        </View>
      </View>
      <ChatInputHint count={value.length} error={!!error} text={error} />
    </View>
  );
}

/** The message composer at the bottom of a chat. Its owner holds the text. */
export const ChatInput = Object.assign(ChatInputComposer, { Action: ChatInputAction });

/**
 * The frame's 48 is exactly one line: 22 of text, 10 of the field's margins, 14 of padding and 2
 * of border. Change one of them and the others have to follow. `disabled` is applied after
 * `error`, so its transparent border hides the error colour.
 */
const sheet = Styles.create(({ theme: { color, font } }) => ({
  container: { gap: 4 },
  frame: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 8,
    minHeight: 48,
    padding: 7,
    paddingLeft: 15,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: RADIUS.xl,
    backgroundColor: color.formChat,
  },
  error: { borderColor: color.conditionError },
  disabled: { borderColor: 'transparent', backgroundColor: color.formDisabled },
  input: {
    flex: 1,
    minWidth: 0,
    // Grows with the text.
    fieldSizing: 'content',
    minHeight: LINE_HEIGHT,
    maxHeight: LINE_HEIGHT * LINES_MAX,
    marginVertical: 5,
    padding: 0,
    // It ends the screen: to show more below it, the browser would push up the whole page.
    scrollMargin: 0,
    color: color.textHead,
    fontFamily: font.InterRegular,
    fontSize: 14,
    lineHeight: LINE_HEIGHT,
    outlineStyle: 'none',
  } as object,
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  send: { width: 32, paddingHorizontal: 0 },
}));
