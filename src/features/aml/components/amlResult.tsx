// How a check and its result are shown.
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Circle, Path } from 'react-native-svg';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  Drawing,
  type DrawingProps,
  Icon,
  type IconDrawing,
  type IconProps,
  ScreenStateNotAuthorized,
  SvgAlertFilled,
  SvgCheckFilled,
  SvgWaitingFilled,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AmlCheckResult } from '../core/amlCheck';

/**
 * Draws a filled disc with a stroked sign on top. `sign` is SVG path data in the coordinates of
 * the 24 by 24 view box, centred on 12,12.
 */
function SvgDisc({ accentColor, mainColor, sign, ...props }: DrawingProps & { sign: string }) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Circle cx={12} cy={12} fill={accentColor} r={10} />
      <Path d={sign} stroke={mainColor} strokeLinecap="round" strokeWidth={2} />
    </Drawing>
  );
}

const SvgMinusDisc = (props: DrawingProps) => <SvgDisc {...props} sign="M8 12h8" />;
/**
 * The second part of the path is only 0.01 long; the round line caps turn it into the dot of the
 * exclamation mark.
 */
const SvgAlertDisc = (props: DrawingProps) => <SvgDisc {...props} sign="M12 7.5v5M12 16.25h.01" />;

/**
 * `name` is the last part of an `aml.resultBadge` translation key, and `color` is passed to the
 * icon as its second colour.
 */
type Look = [name: string, Badge: BadgeMember, drawing: IconDrawing, color: string];

/**
 * The `Record` type makes the compiler ask for an entry here when a result is added to
 * `AmlCheckResult`.
 */
const LOOKS: Record<AmlCheckResult, Look> = {
  [AmlCheckResult.RiskHigh]: ['riskHigh', BadgeCritical, SvgMinusDisc, 'accentRed'],
  [AmlCheckResult.RiskNormal]: ['riskNormal', BadgeWarning, SvgAlertFilled, 'accentOrange'],
  [AmlCheckResult.RiskLow]: ['riskLow', BadgeSuccess, SvgCheckFilled, 'accentGreen'],
  [AmlCheckResult.Pending]: ['pending', BadgeInfo, SvgWaitingFilled, 'accentBlue'],
  [AmlCheckResult.Fail]: ['fail', BadgeDefault, SvgAlertDisc, 'iconSecondary'],
};

type ResultProps = { result: AmlCheckResult | undefined };

export function AmlCheckResultBadge({
  result,
  style,
}: ResultProps & { style?: StyleProp<ViewStyle> }) {
  // `amlCheckResult` gives `undefined` for a status or level it does not know, and there is no
  // entry to look up for that, so nothing is drawn.
  if (!result) return null;
  const [name, Badge] = LOOKS[result];
  return <BadgeSimple Badge={Badge} style={style} text={t(`aml.resultBadge.${name}`)} />;
}

export function AmlCheckResultIcon({ result, ...props }: ResultProps & Omit<IconProps, 'Icon'>) {
  if (!result) return null;
  const [, , drawing, color] = LOOKS[result];
  // The caller's props are spread last, so they can override both colours; `ResultProps` and the
  // omitted `Icon` keep the drawing itself fixed by the result.
  return <Icon color="accentWhite" color2={color} Icon={drawing} {...props} />;
}

export function AmlCheckHistoryDisclaimer({ style }: { style?: StyleProp<TextStyle> }) {
  return (
    <Text color="textHint" style={style} testID="AmlCheckHistoryDisclaimer">
      {t('aml.checkHistory.disclaimer')}
    </Text>
  );
}

export function AmlStateNotAuthorized() {
  return (
    <ScreenStateNotAuthorized
      text={t('aml.notAuthorized.text')}
      title={t('aml.notAuthorized.title')}
    />
  );
}
