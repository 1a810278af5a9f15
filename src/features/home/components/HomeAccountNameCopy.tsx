import { clipboardWrite } from '#/shared/designSystem';
import { homeCaptureNicknameCopyClick } from '../utils/analytics/homeCapture';
import { HomeAccountName } from './HomeAccountName';

async function nicknameCopy(nickname: string): Promise<void> {
  homeCaptureNicknameCopyClick();
  await clipboardWrite(nickname);
}

/** The name as it is drawn at first, which a press then copies. */
export function HomeAccountNameCopy() {
  return <HomeAccountName onPress={nicknameCopy} />;
}
