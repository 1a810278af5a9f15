import { t } from '#/shared/localization/t';
import { ButtonSimple } from '../button/ButtonSimple';
import { ResultInfo } from '../result/results';
import { ScreenStateGoBack } from './ScreenStateNotFound';
import { ScreenStateResult } from './ScreenStateResult';
import type { ScreenMember } from './screenMember';

type ScreenStateHiddenLiteProps = {
  Screen?: ScreenMember;
  /** Switches to the pro app; without it the only way is back. */
  onSwitch?: () => Promise<unknown>;
};

/** Stands for a screen that the lite app doesn't offer. */
export function ScreenStateHiddenLite({ Screen, onSwitch }: ScreenStateHiddenLiteProps) {
  return (
    <ScreenStateResult
      Result={ResultInfo}
      Screen={Screen}
      testID="ScreenStateHiddenLite"
      text={t('global.screenState.hiddenLite.text')}
      title={t('global.screenState.hiddenLite.title')}
    >
      {onSwitch ? (
        <ButtonSimple
          autoLoading
          onPress={onSwitch}
          testID="SwitchToPro"
          text={t('global.screenState.hiddenLite.switch')}
        />
      ) : (
        <ScreenStateGoBack text={t('global.screenState.notFound.goBack')} />
      )}
    </ScreenStateResult>
  );
}
