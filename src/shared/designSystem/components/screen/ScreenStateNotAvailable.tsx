/*
 * Draws an info result through `ScreenStateResult` with a button that leads back. The text is the
 * same for all features and only the title depends on `feature`; whether the feature is off is for
 * the caller to know.
 */
import { t } from '#/shared/localization/t';
import { ResultInfo } from '../result/results';
import { ScreenStateGoBack } from './ScreenStateNotFound';
import { ScreenStateResult } from './ScreenStateResult';
import type { ScreenMember } from './screenMember';

/**
 * Each name ends a translation key, so a new one needs its title: 'earn' reads
 * `global.screenState.notAvailable.title.earn`.
 */
type ScreenStateFeature =
  | 'affiliate'
  | 'api'
  | 'autoInvest'
  | 'checks'
  | 'cryptoCard'
  | 'earn'
  | 'giftCard'
  | 'launchpad'
  | 'membership'
  | 'miningPool'
  | 'otc'
  | 'referral'
  | 'subAccount'
  | 'tradingCompetition';

type ScreenStateNotAvailableProps = { Screen?: ScreenMember; feature: ScreenStateFeature };

/** Stands for a screen whose feature is switched off. */
export function ScreenStateNotAvailable({ Screen, feature }: ScreenStateNotAvailableProps) {
  return (
    <ScreenStateResult
      Result={ResultInfo}
      Screen={Screen}
      testID="ScreenStateNotAvailable"
      text={t('global.screenState.notAvailable.text')}
      title={t(`global.screenState.notAvailable.title.${feature}`)}
    >
      <ScreenStateGoBack text={t('global.screenState.notFound.goBack')} />
    </ScreenStateResult>
  );
}
