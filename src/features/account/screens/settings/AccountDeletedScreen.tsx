/*
 * Closes account deletion with a result page that depends on one route flag: a truthy isUnsure
 * picks the warning picture and the "unsure" texts, while missing params or a falsy flag pick the
 * success version. The close button resets navigation, so Tabs becomes the sole route.
 */
import {
  ButtonSimple,
  ResultSuccess,
  ResultWarning,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

/** The farewell. */
export function AccountDeletedScreen() {
  const navigation = useNavigation();
  const isUnsure = useRoute<'AccountDeleted'>().params?.isUnsure;
  const outcome = isUnsure ? 'unsure' : 'done';
  return (
    <ScreenStateResult
      Result={isUnsure ? ResultWarning : ResultSuccess}
      testID="AccountDeleted"
      text={t(`deleteAccount.${outcome}.text`)}
      title={t(`deleteAccount.${outcome}.title`)}
    >
      <ButtonSimple
        onPress={() => navigation.reset({ index: 0, routes: [{ name: 'Tabs' }] })}
        testID="AccountDeletedClose"
        text={t('deleteAccount.done.action')}
      />
    </ScreenStateResult>
  );
}
