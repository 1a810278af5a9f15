import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { DeviceVerifyBody, LoginResult } from './authContract';

/** Confirms a new device. The answer tells whether a second factor is due; if not, the session is open. */
export function authVerifyDeviceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authVerifyDeviceMutation),
    mutationFn: async (body: DeviceVerifyBody) => {
      const data = await httpPost<LoginResult>('/v2/login/confirmation', body, {
        acts: false,
        session: 'opens',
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
    mutationFn: () => httpPost('/v2/login/confirmation/resend', undefined, { acts: false }),
    changes: [],
  });
}
