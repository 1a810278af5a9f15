import { filesDelete } from '#/platform/fileSystem';
import { captureLogFile } from '#/shared/capture/core/captureLogFile';

/** What a user downloaded or shared isn't the next one's to find. The log is the phone's own. */
export function filesNotifySessionEnd(): Promise<void> {
  return filesDelete({ except: captureLogFile.uri });
}
