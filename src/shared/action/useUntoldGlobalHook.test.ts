import { act, renderHook } from '@testing-library/react';
import { pageIsGone } from '#/platform/pageLife';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { useCodeAwaited } from './codeAwaited';
import { useUntoldGlobalHook } from './useUntoldGlobalHook';

jest.mock('#/platform/pageLife');
jest.mock('#/shared/designSystem/components/toast/toastShow');

async function appStart(isOtherGone: boolean) {
  jest.mocked(pageIsGone).mockResolvedValue(isOtherGone);
  await act(async () => renderHook(useUntoldGlobalHook));
  return jest.mocked(toastErrorShow).mock.calls.length;
}

test('an unused code is told once its window is gone, and never while that only waits', async () => {
  await appStart(true);
  renderHook(useCodeAwaited);
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  expect(await appStart(false)).toBe(0);
  expect(await appStart(true)).toBe(1);
  expect(await appStart(true)).toBe(1);
});
