import { type CSSProperties, type Ref, useImperativeHandle, useRef } from 'react';

export type DateInputHandle = {
  /** Opens the phone's date dialog. False where the browser can't. */
  pickerOpen: () => boolean;
};

/** All days are texts of the form "YYYY-MM-DD". */
type DateInputProps = {
  ref?: Ref<DateInputHandle>;
  /** The day that it starts with. */
  initial: string | undefined;
  max: string;
  /** Hears the days up to `max`, and nothing for any other entry. */
  onChange: (day: string | undefined) => void;
  label: string;
  colorScheme: 'dark' | 'light';
  /** Only anchors the dialog, behind a control of the app's own. */
  isUnseen?: boolean;
  testID?: string;
};

const seen: CSSProperties = {
  background: 'none',
  border: '1px solid GrayText',
  borderRadius: 12,
  font: '20px system-ui, sans-serif',
  padding: 16,
  textAlign: 'center',
};

const unseen: CSSProperties = {
  height: '100%',
  opacity: 0,
  pointerEvents: 'none',
  position: 'absolute',
  width: '100%',
};

/** The browser's own input for a day. */
export function DateInput({
  ref,
  initial,
  max,
  onChange,
  label,
  colorScheme,
  isUnseen = false,
  testID,
}: DateInputProps) {
  const input = useRef<HTMLInputElement>(null);
  useImperativeHandle(ref, () => ({ pickerOpen: () => pickerOpen(input.current, initial) }));
  return (
    <input
      aria-hidden={isUnseen}
      aria-label={label}
      data-testid={testID}
      defaultValue={initial}
      max={max}
      min="1900-01-01"
      onChange={({ target }) => onChange((target.validity.valid && target.value) || undefined)}
      ref={input}
      style={{ ...(isUnseen ? unseen : seen), colorScheme }}
      tabIndex={isUnseen ? -1 : undefined}
      type="date"
    />
  );
}

function pickerOpen(input: HTMLInputElement | null, day = ''): boolean {
  // iPhones open it only for an input that is pressed itself.
  if (!input || CSS.supports('-webkit-touch-callout', 'none')) return false;
  try {
    input.value = day;
    input.showPicker();
    return true;
  } catch {
    return false;
  }
}
