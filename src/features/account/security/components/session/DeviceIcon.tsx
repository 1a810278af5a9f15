import Monitor from 'lucide-react-native/icons/monitor';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { type Color, Icon } from '#/shared/designSystem';

/** A phone or a computer, as the user agent says. */
export function DeviceIcon({ color, userAgent }: { color?: Color; userAgent: string }) {
  return <Icon color={color} Icon={userAgent.includes('Mobile') ? Smartphone : Monitor} />;
}
