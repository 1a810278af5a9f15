/*
 * Loads the library from the given address, creates a client with the token and publishes the
 * device's data. Without a client or an id it throws, so callers never get an empty id.
 */
import { scriptLoad } from './scriptLoad';

type RiskClient = { publishRiskData: () => Promise<string> };
type RiskLibrary = { create: (publicKey: string) => Promise<RiskClient | undefined> };

/** Introduces the device to the fraud check of card payments. */
export const RiskModule = {
  getDeviceSessionId: async (riskToken: string, script: string): Promise<string> => {
    const library = await scriptLoad<RiskLibrary>(script, 'Risk');
    const id = await (await library.create(riskToken))?.publishRiskData();
    if (!id) throw new Error('No device session');
    return id;
  },
};
