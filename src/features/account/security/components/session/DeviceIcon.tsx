import Monitor from 'lucide-react-native/icons/monitor';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { type Color, Icon } from '#/shared/designSystem';

type DeviceIconProps = { color?: Color; userAgent?: string | null };

/** A phone or a computer, as the user agent says. */
export function DeviceIcon({ color, userAgent }: DeviceIconProps) {
  return <Icon color={color} Icon={userAgent?.includes('Mobile') ? Smartphone : Monitor} />;
}
