import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import type { IconDrawing } from '../icon/Icon';

/** The icon of a show-and-hide button: an open eye offers to show what is hidden. */
export function makeEyeIcon(isVisible: boolean): IconDrawing {
  return isVisible ? EyeOff : Eye;
}
