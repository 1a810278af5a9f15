/*
 * Drives a whole field through typing, pasting and clicks, and compares the text that the input
 * shows with the value that onChangeText reports. Amount plays the owner: it stores each reported
 * value and feeds it back. The two may differ, and the input must then keep what the user typed.
 * The clipboard and the toasts are mocked.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { copiedCodeRead } from '#/shared/other/core/copiedCodeRead';
import { clipboardRead } from '../../core/clipboard';
import { toastErrorShow } from '../toast/toastShow';
import { Field } from './Field';
import type { FieldInputProps } from './FieldInput';

// Jest moves these calls above the imports, so the field gets the mocks as well. A mocked function
// returns undefined until a test sets its answer.
jest.mock('../../core/clipboard');
jest.mock('../toast/toastShow');

const reported = jest.fn();
/**
 * Set when Amount renders, so a test can change the value from outside, but only after render.
 */
let change: (value: string) => void;

function Amount({ error, max = 0, ...props }: FieldInputProps & { error?: string; max?: number }) {
  const [value, setValue] = useState('');
  change = setValue;
  return (
    <Field error={error}>
      <Field.LabelMax label="Amount" max={max} />
      <Field.Input
        {...props}
        onChangeText={(text) => {
          reported(text);
          setValue(text);
        }}
        value={value}
      />
      <Field.ButtonPaste />
      <Field.ButtonClear value={value} />
      <Field.Error />
    </Field>
  );
}

/**
 * Found by its label, so the tests also rely on the label being tied to the input.
 */
const input = () => screen.getByLabelText<HTMLInputElement>('Amount');

beforeEach(() => {
  // The tests share this mock, and calls of the one before would otherwise count.
  reported.mockClear();
});

// Each row types key by key into an empty field. '0.0' stays in view while '' is reported, since a
// zero counts as empty, and '1,50' shows a point but reports '1.5'. maxLength applies to the
// filtered text: '12,345' loses its comma and keeps all five digits.
test.each<[typed: string, props: FieldInputProps, shown: string, value: string]>([
  ['0.05', { filter: 'decimal' }, '0.05', '0.05'],
  ['0.0', { filter: 'decimal' }, '0.0', ''],
  ['1,50', { filter: 'decimal' }, '1.50', '1.5'],
  ['1.239', { filter: 'decimal', maxPrec: 2 }, '1.23', '1.23'],
  ['12.5', { filter: 'decimal', maxPrec: 0 }, '12.', '12'],
  ['1e.5x.2', { filter: 'decimal' }, '1.52', '1.52'],
  ['١٢٫٥', { filter: 'decimal' }, '12.5', '12.5'],
  ['12。5', { filter: 'decimal' }, '12.5', '12.5'],
  ['12345', { filter: 'cardNumber' }, '1234 5', '1234 5'],
  ['1234', { filter: 'expiryDate' }, '12/34', '12/34'],
  ['1/30', { filter: 'expiryDate', maxLength: 5 }, '01/30', '01/30'],
  ['12/2030', { filter: 'expiryDate', maxLength: 5 }, '12/30', '12/30'],
  ['-75,5', { filter: 'level' }, '-75.5', '-75.5'],
  ['Anna Maria ', {}, 'Anna Maria ', 'Anna Maria'],
  ['12a4', { filter: 'digits' }, '124', '124'],
  ['5.5', { filter: 'count' }, '5.5', ''],
  ['12,345', { filter: 'count', maxLength: 5 }, '12345', '12345'],
  ['1234567', { filter: 'digits', maxLength: 6 }, '123456', '123456'],
])('typing %s with %j shows %s and reports "%s"', async (typed, props, shown, value) => {
  render(<Amount {...props} />);
  await userEvent.type(input(), typed);
  expect(input().value).toBe(shown);
  expect(reported).toHaveBeenLastCalledWith(value);
});

// The texts are successive states of one composition. The shown text must stay untouched
// meanwhile, so '１２５' keeps its full-width digits although '125' is already reported.
test.each([
  ['decimal', ['１', '１２', '１２５'], '125'],
  ['decimal', ['1', '1,', '1,2', '1,23', '1,234'], '1.234'],
  ['decimal', ['1', '1w', '1wu', '1五'], '1'],
  ['digits', ['１', '１２'], '12'],
] as const)(
  'a composed text (%s, %j) is left alone until it is complete',
  (filter, texts, value) => {
    render(<Amount filter={filter} />);
    fireEvent.compositionStart(input());
    for (const text of texts) {
      fireEvent.change(input(), { target: { value: text } });
      expect(input().value).toBe(text);
    }
    expect(reported).toHaveBeenLastCalledWith(value);
    // Cleared here because the end of the composition may tidy the shown text but must not report
    // the value again.
    reported.mockClear();
    fireEvent.compositionEnd(input());
    expect(input().value).toBe(value);
    expect(reported).not.toHaveBeenCalled();
  },
);

/** Selects what stands between the marks, or puts the caret to the only one. */
function markedSelect(marked: string) {
  // In '1|49|.27' the marks stand at 1 and 4. The second index also counts the first mark, so the
  // selection ends at 4 - 1 = 3. With a single mark both indexes are equal and nothing is taken
  // off.
  const [start, end] = [marked.indexOf('|'), marked.lastIndexOf('|')];
  input().setSelectionRange(start, end === start ? end : end - 1);
}

/**
 * The reverse of markedSelect: writes the input's text with marks around the selection, or one at
 * the caret.
 */
function markedRead(): string {
  const { selectionEnd, selectionStart, value } = input();
  const selected = value.slice(selectionStart!, selectionEnd!);
  const marks = selected ? `|${selected}|` : '|';
  return value.slice(0, selectionStart!) + marks + value.slice(selectionEnd!);
}

const code = { filter: 'digits', maxLength: 6 } as const;
/**
 * maxLength counts the spaces too: 16 digits and 3 spaces make 19.
 */
const card = { filter: 'cardNumber', maxLength: 19 } as const;

// A refused key leaves text and selection alone, like a second point or a digit too many. With
// maxPrec 2, new digits push old ones out: '0.|12' becomes '0.5|1', then '0.56|'. In a card number
// the caret stays with its digits while the groups are rebuilt, and of two Backspaces after a
// space only one costs a digit.
test.each<[FieldInputProps, marked: string, keys: string, after: string]>([
  [{ filter: 'decimal' }, '1|20.5', '.', '1|20.5'],
  [{ filter: 'decimal' }, '|120.5|', 'w', '|120.5|'],
  [{ filter: 'decimal', maxPrec: 2 }, '0.|12', '56', '0.56|'],
  [code, '12|3456', '9', '12|3456'],
  [card, '4111 1|111 1111 1111', '5', '4111 1|111 1111 1111'],
  [card, '4111 |1111', '{Backspace}{Backspace}', '411|1 111'],
  [card, '41|11 2222', '34', '4134| 1122 22'],
  [{ textRead: (text) => text.replace(/\s+/g, ' ') }, 'Rent| for May', ' my', 'Rent my| for May'],
])('with %j, “%s” and the keys %s leave “%s”', async (props, marked, keys, after) => {
  render(<Amount {...props} />);
  await userEvent.type(input(), marked.replaceAll('|', ''));
  markedSelect(marked);
  // keyboard types at the current selection, whereas type would click the input first and move the
  // caret.
  await userEvent.keyboard(keys);
  expect(markedRead()).toBe(after);
});

test('a value from elsewhere replaces the typed text', async () => {
  render(<Amount filter="decimal" />);
  await userEvent.type(input(), '1.0');
  act(() => change('2'));
  expect(input().value).toBe('2');
  // '1' is also what the typed '1.0' had reported, and still the field must show '1' and not
  // return to the typed text.
  act(() => change('1'));
  expect(input().value).toBe('1');
});

// A full selection stays full and a caret at the end stays at the end, even when the text gets
// shorter. In the rows of equal length, other positions keep their index.
test.each([
  ['|149.27|', '98.5', '|98.5|'],
  ['1|49|.27', '152.31', '1|52|.31'],
  ['14|9.27', '152.31', '15|2.31'],
  ['149.27|', '98.5', '98.5|'],
])('“%s” whose market moves to %s stays selected as “%s”', async (marked, value, after) => {
  render(<Amount filter="decimal" />);
  await userEvent.type(input(), marked.replaceAll('|', ''));
  markedSelect(marked);
  act(() => change(value));
  expect(markedRead()).toBe(after);
});

// With both separators in a text the last one is the decimal: '1,234.5' and '1.234,5' both give
// 1234.5. A count has no decimals, so '12,345' is read as 12345 there. Codes and card numbers drop
// what isn't a digit, and digits beyond maxLength are cut.
test.each<[FieldInputProps, text: string, value: string]>([
  [{ filter: 'decimal' }, '1,234.5', '1234.5'],
  [{ filter: 'decimal' }, '1.234,5', '1234.5'],
  [{ filter: 'decimal' }, '1\u00a0234,5 ', '1234.5'],
  [{ filter: 'decimal', maxLength: 8 }, '1,234,567.5', '1234567.5'],
  [{ filter: 'decimal' }, '0,05', '0.05'],
  [{ filter: 'decimal' }, '1.234', '1.234'],
  [{ filter: 'decimal' }, '１２.５', '12.5'],
  [{ filter: 'decimal' }, '\u202a12.5\u202c', '12.5'],
  [{ filter: 'decimal' }, '١٢٣', '123'],
  // Guessing whether the comma groups thousands could cost a factor of 1000.
  [{ filter: 'decimal' }, '1,234', ''],
  [{ filter: 'decimal' }, '0.5 BTC', ''],
  [{ filter: 'decimal' }, '12.5²', ''],
  [{ filter: 'count' }, '1 000', '1000'],
  [{ filter: 'count' }, '12,345', '12345'],
  [{ filter: 'count' }, '1234.5', ''],
  [{ filter: 'count' }, 'none', ''],
  [{ filter: 'count' }, '-5', ''],
  [code, '319 602', '319602'],
  [code, 'Code: 319-602', '319602'],
  [code, '31960277', '319602'],
  [card, '4111-1111-1111-1111 ', '4111 1111 1111 1111'],
  [{ filter: 'expiryDate', maxLength: 5 }, '1/2030', '01/30'],
  [{ filter: 'level' }, '−1.000,5', '-1000.5'],
])('with %j a pasted "%s" counts as "%s"', async (props, text, value) => {
  render(<Amount {...props} />);
  await userEvent.click(input());
  await userEvent.paste(text);
  // Compares the whole list of calls, so a paste must report exactly once.
  expect(reported.mock.calls).toEqual([[value]]);
  // An unreadable text reports '' and yet stays in view, beside the message checked next.
  expect(input().value).toBe(value || text);
  expect(screen.queryByText(/can’t be read|whole number/) !== null).toBe(value === '');
});

test('an amount that is pasted over another is read as in an empty field', async () => {
  render(<Amount filter="decimal" />);
  await userEvent.type(input(), '4000');
  input().select();
  await userEvent.paste('4,000');
  // Read like typed text, the comma would become a point and the amount would be 4 instead of
  // 4000.
  expect([input().value, reported.mock.lastCall]).toEqual(['4,000', ['']]);
  screen.getByText(/can’t be read/);
  // The Backspaces leave '4,' and the 5 makes '4,5', which is now read as typed text with a
  // decimal comma.
  await userEvent.keyboard('{Backspace}{Backspace}{Backspace}5');
  expect([input().value, reported.mock.lastCall]).toEqual(['4.5', ['4.5']]);
});

// The emoji consists of several code units, so with maxLength 6 it is dropped whole instead of
// being split. A textRead function decides how the text is tidied, and null leaves it as written.
test.each<[FieldInputProps, text: string, value: string]>([
  [{}, 'ALEX24 ', 'ALEX24'],
  [{}, '\u202aMemo\u00a012\u202c\u200b', 'Memo 12'],
  [{ maxLength: 6 }, ' ALEX24', 'ALEX24'],
  [{ maxLength: 6 }, 'ALEX2👩‍🚀', 'ALEX2'],
  [{}, '👩‍🚀 ', '👩‍🚀'],
  [{ textRead: copiedCodeRead }, 'bc1q xyz\u200b', 'bc1qxyz'],
  [{ textRead: null }, ' as\u200bwritten ', ' as\u200bwritten '],
])(
  'with %j the text "%s" counts as "%s", which the field then shows',
  async (props, text, value) => {
    render(<Amount {...props} />);
    await userEvent.click(input());
    await userEvent.paste(text);
    expect(reported).toHaveBeenLastCalledWith(value);
    // Leaving the field is what brings the tidied text into view.
    await userEvent.tab();
    expect(input().value).toBe(value);
  },
);

// The owner sees '' for a zero and keeps its required error, which the field must recognise both
// as a key and as a finished text.
test.each(['validation.required', 'Fill in this field'])(
  'a zero isn’t told to fill in the field (%s)',
  async (error) => {
    render(<Amount error={error} filter="decimal" />);
    screen.getByText('Fill in this field');
    await userEvent.type(input(), '0.0');
    screen.getByText('Enter a number above 0');
    await userEvent.clear(input());
    screen.getByText('Fill in this field');
  },
);

test('the field’s buttons put their texts through the filter', async () => {
  const user = userEvent.setup();
  // maxPrec 7 is just enough for the seven decimals of max.
  render(<Amount filter="decimal" max={0.0000012} maxPrec={7} />);
  await user.click(screen.getByTestId('FieldLabelMax'));
  expect(input().value).toBe('0.0000012');

  // The answer holds for a single read, so each click needs its own.
  jest.mocked(clipboardRead).mockResolvedValueOnce('7,10');
  await user.click(screen.getByTestId('Paste'));
  expect([input().value, reported.mock.lastCall]).toEqual(['7.10', ['7.1']]);

  jest.mocked(clipboardRead).mockRejectedValueOnce(new Error('Refused'));
  await user.click(screen.getByTestId('Paste'));
  expect(toastErrorShow).toHaveBeenCalled();
  expect(input().value).toBe('7.10');

  // The clipboard holds a picture.
  jest.mocked(clipboardRead).mockResolvedValueOnce('');
  await user.click(screen.getByTestId('Paste'));
  expect(input().value).toBe('7.10');

  await user.click(screen.getByTestId('Clear'));
  expect(input().value).toBe('');
});

// No event is fired here, so the hint must be right from the first render.
test('the Enter key of a field that has the focus from the start says what it does', () => {
  render(<Amount autoFocus />);
  expect(screen.getByRole<HTMLInputElement>('textbox').enterKeyHint).toBe('done');
});
