import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { DeviceVerifyAnswer, DeviceVerifyBody } from './authContract';

/** Confirms a new device. The answer tells whether a second factor is due; if not, the session is open. */
export function authVerifyDeviceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authVerifyDeviceMutation),
    mutationFn: async (body: DeviceVerifyBody) => {
      const data = await httpExecute<DeviceVerifyAnswer>({
        method: 'POST',
        acts: false,
        url: { path: '/v2/login/confirmation' },
        body,
      });
      await apiSessionInvalidate();
      return data;
    },
    changes: [],
  });
}

/** Sends the code for a new device again. */
export function authVerifyDeviceResendMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authVerifyDeviceResendMutation),
    mutationFn: async () => {
      await httpExecute({
        method: 'POST',
        acts: false,
        url: { path: '/v2/login/confirmation/resend' },
      });
    },
    changes: [],
  });
}
