// biome-ignore-all lint/correctness/noComponentHookFactories: each is made once, while its module loads.

import { READ_FIRST } from '#/platform/touchPause';
import type { IconProps } from '../icon/Icon';
import { SvgCoin } from '../icon/SvgCoin';
import {
  SvgCheckFilled,
  SvgCloseFilled,
  SvgInfoFilled,
  SvgWaitingFilled,
  SvgWarningFilled,
} from '../icon/statusDrawings';
import { SvgEmpty } from '../illustration/SvgEmpty';
import { Result, type ResultMember, type ResultProps } from './Result';

/**
 * Makes a Result with a preset icon. The presets are spread first, so props given to the block or
 * its icon win over them. Title, text and buttons are Result's own parts: the variant draws a
 * Result, whose context gives them their measures. Call it while a module loads, not during a
 * render: each call makes new component types, which React would mount afresh.
 */
export function resultVariant(
  name: string,
  preset: IconProps,
  blockProps?: ResultProps,
): ResultMember {
  function ResultVariant(props: ResultProps) {
    return <Result {...blockProps} {...props} />;
  }
  function ResultVariantIcon(props: Partial<IconProps>) {
    return <Result.Icon {...preset} {...props} />;
  }
  // Every variant comes from the same inner function, so without this they would share one name in
  // React's tools.
  ResultVariant.displayName = name;
  return Object.assign(ResultVariant, {
    Icon: ResultVariantIcon,
    Title: Result.Title,
    Text: Result.Text,
    ButtonContainer: Result.ButtonContainer,
  });
}

export const ResultEmpty = resultVariant('ResultEmpty', { Icon: SvgEmpty, color: 'iconSecondary' });
export const ResultError = resultVariant('ResultError', {
  Icon: SvgCloseFilled,
  color: 'accentWhite',
  color2: 'accentRed',
});
export const ResultInfo = resultVariant('ResultInfo', {
  Icon: SvgInfoFilled,
  color: 'accentBlue',
  color2: 'accentWhite',
});
export const ResultNotFound = resultVariant('ResultNotFound', { Icon: SvgCoin });
export const ResultPending = resultVariant('ResultPending', {
  Icon: SvgWaitingFilled,
  color: 'accentWhite',
  color2: 'accentBlue',
});
/**
 * The one variant here with props for its block as well as for its icon; a caller's props still
 * win over them.
 */
export const ResultSuccess = resultVariant(
  'ResultSuccess',
  {
    Icon: SvgCheckFilled,
    color: 'accentWhite',
    color2: 'accentGreen',
  },
  READ_FIRST,
);
export const ResultWarning = resultVariant('ResultWarning', {
  Icon: SvgWarningFilled,
  color: 'accentOrange',
  color2: 'accentWhite',
});
