import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The farewell. */
export function AccountDeletedScreen() {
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
