/*
 * Draws a result with a login button through `ScreenStateResult`, in the container that the caller
 * passes. Nothing here asks whether somebody is signed in: the caller decides when to show it, and
 * a press only navigates to `Login`.
 */
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ButtonSimple } from '../button/ButtonSimple';
import { SvgNotAuthorized } from '../illustration/SvgNotAuthorized';
import { resultVariant } from '../result/results';
import { ScreenStateResult } from './ScreenStateResult';
import type { ScreenMember } from './screenMember';

type ScreenStateNotAuthorizedProps = { Screen?: ScreenMember; title?: string; text?: string };

export const ResultNotAuthorized = resultVariant('ResultNotAuthorized', {
  Icon: SvgNotAuthorized,
  color: 'bgLayer3',
  color2: 'iconPrimary',
});

/** Stands for a screen while nobody is signed in. */
export function ScreenStateNotAuthorized({ Screen, title, text }: ScreenStateNotAuthorizedProps) {
  // The standard text goes only with the standard title. A caller that passes a title without a
  // text gets no text.
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultNotAuthorized}
      Screen={Screen}
      testID="ScreenStateNotAuthorized"
      text={text ?? (title ? undefined : t('global.screenState.notAuthorized.text'))}
      title={title ?? t('global.screenState.notAuthorized.title')}
    >
      <ButtonSimple
        onPress={() => navigation.navigate('Login')}
        testID="Login"
        text={t('global.action.login')}
      />
    </ScreenStateResult>
  );
}
