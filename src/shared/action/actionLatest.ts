import { t } from '#/shared/localization/t';
import { actionIsLatest, actionsSent } from './actionStep';

type ActionLatest = { isDone: boolean; text: string; title: string };

/** What the user's latest press has done, as long as they may not have been told. */
export function actionLatestTell(): ActionLatest | undefined {
  if (actionIsLatest()) {
    return { isDone: true, text: t('action.done.text'), title: t('action.done.title') };
  }
  const [sent] = actionsSent();
  return (
    sent && {
      isDone: false,
      text: sent.whereToLook ?? t('action.whereToLook'),
      title: sent.unknownTitle ?? t('action.unknown'),
    }
  );
}
