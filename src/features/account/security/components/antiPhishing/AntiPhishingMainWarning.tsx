/*
 * Shows an alert when the user has neither a code nor the enabled flag set.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { AlertSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { AntiPhishingInfo } from '../../core/api/antiPhishing';

type AntiPhishingMainWarningProps = { info: AntiPhishingInfo; style?: StyleProp<ViewStyle> };

/** Says that the user has no code yet. */
export function AntiPhishingMainWarning({ info, style }: AntiPhishingMainWarningProps) {
  // One of the two is enough to hide the alert: a code with the flag off renders null.
  return info.antiPhishingCode || info.isAntiPhishingCodeEnabled ? null : (
    <AlertSimple
      style={style}
      text={t('antiPhishing.main.warning.desc')}
      title={t('antiPhishing.main.warning.title')}
    />
  );
}
