/*
 * Shows the Geetest captcha over the whole sheet, with fixed answers in place of a server's, and
 * puts what it resolves or rejects with into an alert.
 */
import { StyleSheet } from 'react-native';
import { Geetest } from '#/shared/api/core/captcha/Geetest';
import { apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';

// Runs on import, before the captcha can render and send its request.
apiRuntimeReplace({
  onHttpRequest: async () => ({ success: 1, gt: 'id', challenge: 'sheet', new_captcha: true }),
  onHttpConditionalRequest: async () => undefined,
  onSessionChange: () => {},
  onSessionResume: () => {},
});

export default function Sheet() {
  return (
    <Geetest
      onResolve={(payload) => alert(JSON.stringify(payload))}
      onReject={alert}
      style={StyleSheet.absoluteFill}
    />
  );
}
