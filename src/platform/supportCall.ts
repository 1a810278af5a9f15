import { SupportFrame, type SupportFrameConfig } from './SupportFrame';

let line: SupportFrame | undefined;

/** Voice calls to support, held by the service's widget. */
export const supportCallModule = {
  /** Keeps the widget that there is: a call may be running in it. */
  async callInitialize(config: SupportFrameConfig): Promise<void> {
    line ??= new SupportFrame(config);
    try {
      await line.loaded;
    } catch (error) {
      line?.remove();
      line = undefined;
      throw error;
    }
  },

  async callStart(digitalLine: string): Promise<void> {
    if (!line) throw new Error('Calls are not initialised');
    await line.open('messenger:open', 'voice', digitalLine);
  },
};
