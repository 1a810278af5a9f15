import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The farewell. */
export function AccountDeletedScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID="AccountDeleted"
      text={t('deleteAccount.done.text')}
      title={t('deleteAccount.done.title')}
    >
      <ButtonSimple
        onPress={() => navigation.reset({ index: 0, routes: [{ name: 'Tabs' }] })}
        testID="AccountDeletedClose"
        text={t('deleteAccount.done.action')}
      />
    </ScreenStateResult>
  );
}
