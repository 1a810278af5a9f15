/*
 * Draws the icon of a main account in one of two forms, chosen by the VIP tier: a crown on a disc,
 * or the plain icon in the colour that the region's appearance sets.
 */
import { Circle, Path } from 'react-native-svg';
import { type Color, Drawing, type DrawingProps, Icon } from '#/shared/designSystem';
import { envAppearance } from '#/shared/env/utils/envRegion';
import { SvgAccountMain } from './SvgAccountMain';

/** A crown on a disc. */
function SvgAccountVip({ mainColor, accentColor, ...props }: DrawingProps) {
  // The radius of 23 plus half the stroke width of 2 makes 24, so the ring just touches the edges
  // of the 48-unit box without being cut off.
  return (
    <Drawing viewBox="0 0 48 48" {...props}>
      <Circle cx={24} cy={24} fill={mainColor} r={23} stroke={accentColor} strokeWidth={2} />
      <Path
        d="m12 17 6.5 5.5L24 13l5.5 9.5L36 17l-2.5 13h-19zm2.5 15h19v3h-19z"
        fill={accentColor}
      />
    </Drawing>
  );
}

type AccountMainIconProps = { size?: number; vipColor?: Color; vipTier?: number };

/** The picture of a main account. */
export function AccountMainIcon({
  size = 48,
  vipColor = 'accentBlack',
  vipTier = 0,
}: AccountMainIconProps) {
  // A missing tier counts as 0 and gives the plain icon; 1 and above give the crown. The vipColor
  // prop matters in this branch alone.
  if (vipTier >= 1) {
    return <Icon Icon={SvgAccountVip} color={vipColor} color2="accentViolet" size={size} />;
  }
  const color = envAppearance().accountIconColor;
  return <Icon Icon={SvgAccountMain} color={color} color2="accentWhite" size={size} />;
}
