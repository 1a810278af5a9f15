import { act, renderHook } from '@testing-library/react';
import { otherPagesAreOpen } from '#/platform/otherPages';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { useCodeAwaited } from './codeAwaited';
import { useUntoldGlobalHook } from './useUntoldGlobalHook';

jest.mock('#/platform/otherPages');
jest.mock('#/shared/designSystem/components/toast/toastShow');

async function appStart(isOtherOpen: boolean) {
  jest.mocked(otherPagesAreOpen).mockResolvedValue(isOtherOpen);
  await act(async () => renderHook(useUntoldGlobalHook));
  return jest.mocked(toastErrorShow).mock.calls.length;
}

test('an unused code is told once its window is gone, and never while that only waits', async () => {
  await appStart(false);
  renderHook(useCodeAwaited);
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  expect(await appStart(true)).toBe(0);
  expect(await appStart(false)).toBe(1);
  expect(await appStart(false)).toBe(1);
});
