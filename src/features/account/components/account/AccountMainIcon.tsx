import { Icon } from '#/shared/designSystem';
import { envAppearance } from '#/shared/env/utils/envRegion';
import { SvgAccountMain } from './SvgAccountMain';

/** The picture of a main account. */
export function AccountMainIcon({ size = 48 }: { size?: number }) {
  const color = envAppearance().accountIconColor;
  return <Icon Icon={SvgAccountMain} color={color} color2="accentWhite" size={size} />;
}
