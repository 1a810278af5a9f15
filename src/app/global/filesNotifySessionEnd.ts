import { filesDelete } from '#/platform/fileSystem';
import { captureLogFile } from '#/shared/capture/core/captureLogFile';
import { captureException } from '#/shared/capture/core/captureRuntime';

/** What a user downloaded or shared isn't the next one's to find. The log is the phone's own. */
export function filesNotifySessionEnd(): void {
  filesDelete({ except: captureLogFile.uri }).catch(captureException);
}
