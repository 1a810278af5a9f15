/*
 * Draws an error result with the caller's words and, unless told otherwise, a button that leads
 * back. That button is exported by itself because other screen states show it too, each with a
 * text of its own choice.
 */
import type { ReactNode } from 'react';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ButtonSimple } from '../button/ButtonSimple';
import { ButtonSecondary } from '../button/buttons';
import type { ResultSimpleProps } from '../result/ResultSimple';
import { ResultError } from '../result/results';
import { ScreenStateResult } from './ScreenStateResult';
import type { ScreenMember } from './screenMember';

type ScreenStateNotFoundProps = Pick<ResultSimpleProps, 'answers'> & {
  Screen?: ScreenMember;
  title: string;
  text?: string;
  testID?: string;
  /** Buttons in place of the one that leads back. */
  children?: ReactNode;
};

/** Stands for a screen whose object doesn't exist. */
export function ScreenStateNotFound({ children, ...props }: ScreenStateNotFoundProps) {
  // The route's name is the test ID until `props`, spread after it, brings another.
  const { name } = useRoute();
  // Null children also get the back button; `false` leaves the screen without one.
  return (
    <ScreenStateResult Result={ResultError} testID={name} {...props}>
      {children ?? <ScreenStateGoBack text={t('global.screenState.notFound.goBack')} />}
    </ScreenStateResult>
  );
}

export function ScreenStateGoBack({ text }: { text: string }) {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={() => navigation.goBack()}
      testID="GoBack"
      text={text}
    />
  );
}
