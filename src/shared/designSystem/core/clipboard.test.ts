/*
 * Checks what the user is told after a copy, and that a promised text reaches the browser in time.
 * The toasts are mocked and the browser's clipboard is replaced for each case.
 */
import { toastErrorShow, toastInfoShow } from '../components/toast/toastShow';
import { clipboardWrite } from './clipboard';

jest.mock('../components/toast/toastShow');

test.each([
  ['takes the text', () => Promise.resolve(), 1, 0],
  ['refuses it', () => Promise.reject(new Error('NotAllowedError')), 0, 1],
])(
  'the user hears whether a copy worked when the browser %s',
  async (_case, writeText, done, refused) => {
    jest.clearAllMocks();
    // Has to be configurable, or the next case couldn't define it again.
    Object.defineProperty(navigator, 'clipboard', { configurable: true, value: { writeText } });
    await clipboardWrite('0x7f4e');
    expect(toastInfoShow).toHaveBeenCalledTimes(done);
    expect(toastErrorShow).toHaveBeenCalledTimes(refused);
  },
);

test('a text that is still on its way is promised to the browser during the press', () => {
  const write = jest.fn(() => Promise.resolve());
  Object.defineProperty(navigator, 'clipboard', { configurable: true, value: { write } });
  Object.assign(globalThis, { ClipboardItem: class {} });
  // This promise never settles, so `write` can't have waited for the text. The result isn't
  // awaited either, as the test would hang.
  void clipboardWrite(new Promise<string>(() => {}));
  expect(write).toHaveBeenCalledTimes(1);
});
