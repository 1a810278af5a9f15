import { networkFetch } from './networkFetch';
import { pageOrigin } from './pageOrigin';

const TIMEOUT = 10_000;

/** Introduces the device to the fraud check of card payments. */
export const RiskModule = {
  /** With `isLive` off, the check treats the session as a trial. */
  getDeviceSessionId: async (riskToken: string, isLive: boolean): Promise<string> => {
    const response = await networkFetch(`${pageOrigin()}/risk/session`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ riskToken, isLive }),
      signal: AbortSignal.timeout(TIMEOUT),
    });
    if (!response.ok) throw new Error('No device session');
    const { id } = (await response.json()) as { id: string };
    return id;
  },
};
