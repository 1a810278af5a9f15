import { clipboardWrite } from '#/shared/designSystem';
import { homeCaptureNicknameCopyClick } from '../utils/analytics/homeCapture';
import { HomeAccountName } from './HomeAccountName';

function nicknameCopy(nickname: string): Promise<void> {
  homeCaptureNicknameCopyClick();
  return clipboardWrite(nickname);
}

/** The name as it is drawn at first, which a press then copies. */
export function HomeAccountNameCopy() {
  return <HomeAccountName onPress={nicknameCopy} />;
}
